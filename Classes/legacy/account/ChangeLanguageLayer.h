#pragma once

#include <string>

#include "OkCancelForm.h"
#include "engine/TableView.h"

// Hears of every close first, and then of the button.
class ChangeLanguageLayerDelegate {
public:
    virtual void onChangeLanguageLayerDidClose() {}
    virtual void onChangeLanguageLayerDidOK(const std::string& /*language*/) {}
    virtual void onChangeLanguageLayerDidCancel() {}
};

// A language's name, and a mark that tells whether it is the chosen one.
class LanguageTableViewCell : public engine::TableCell {
public:
    bool init() override;

    void setLanguage(const std::string& language);
    const std::string& getLanguage() const { return language_; }
    void setMarked(bool marked);

private:
    std::string language_;
    engine::Ref<engine::Label> name_;
    engine::Ref<engine::Sprite> mark_;
};

// Lets the player choose the language of the program's next start. The texts on
// the screen stay as they are.
class ChangeLanguageLayer : public OkCancelForm {
public:
    static ChangeLanguageLayer* create();
    bool init() override;
    void close() override;

    engine::Weak<ChangeLanguageLayerDelegate> delegate;

private:
    void onOK() override;
    void onCancel() override;

    std::string marked_;
};
