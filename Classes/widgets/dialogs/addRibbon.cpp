/*
 * Places a ribbon picture 6 units below the given point, then the title, fitted into 296 by 52, 2
 * units above it.
 */
#include "addRibbon.h"

#include "Palette.h"
#include "addFitted.h"

using namespace engine;

FittedLabel* addRibbon(Node& parent, std::string_view titleKey, Point upperEdge) {
    parent.addChild(makeImage({"common/img_ribbon.png", upperEdge - Point{0, 6}}));
    return addFitted(parent, {titleKey, palette::gold, "Arial Bold", 34, {296, 52}, upperEdge + Point{0, 2}});
}
