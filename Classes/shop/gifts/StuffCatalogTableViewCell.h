#pragma once

#include "FittedLabel.h"
#include "RemotePicture.h"
#include "StuffCatalog.h"
#include "engine/TableView.h"

// The row of a category: its icon and its name, on a mark while it is selected.
class StuffCatalogTableViewCell : public engine::TableCell {
public:
    static constexpr engine::Size size{117, 46};

    bool init() override;
    void setInfo(const StuffCatalog& category, bool selected);

private:
    engine::Ref<engine::Node> mark_;
    engine::Ref<RemotePicture> icon_;
    engine::Ref<FittedLabel> name_;
};
