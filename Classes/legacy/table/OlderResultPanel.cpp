/*
 * Keeps the digit rows and the countdown for the panels at the end of a hand. init() makes the
 * rows at the places an heir gives, and has to succeed before a show or clean method is called,
 * since these use the rows unchecked. The clock's picture stays hidden until ShowTiming(), which
 * starts a timer under a fixed name and hands the end of the countdown to the heir's onCancel().
 */
#include "OlderResultPanel.h"

#include <algorithm>

#include "CDataManager.h"
#include "CLanguageManager.h"
#include "Layout.h"

using namespace engine;

namespace {
// Heirs add their backgrounds after init() has added the digits, so digits and buttons need this
// order to stay in front.
constexpr int onThePanel = 1;
constexpr float digitScale = 0.75f;
}  // namespace

bool OlderResultPanel::init(const std::string& clockPicture, const Places& places) {
    if (!ModalLayer::init(beforeMenus)) return false;
    clock_ = makeImage({clockPicture, places.clock});
    clock_->setVisible(false);
    addChild(clock_, onThePanel);
    seconds_ = addLine(places.clock);
    myScore_ = addLine(places.myScore);
    seat0Score_ = addLine(places.seat0Score);
    seat2Score_ = addLine(places.seat2Score);
    rocket_ = addLine(places.rocket);
    bombs_ = addLine(places.bombs);
    spring_ = addLine(places.spring);
    return true;
}

void OlderResultPanel::SetLBValue(std::int64_t myScore, std::int64_t seat0Score, std::int64_t seat2Score,
                                  int huoJian, int zhaDan, int chunTian) {
    showMyScore(myScore);
    show0SeatScore(seat0Score);
    show2SeatScore(seat2Score);
    showHuoJian(huoJian);
    showZhaDan(zhaDan);
    showChunTian(chunTian);
}

void OlderResultPanel::reset() {
    cleanTimingNum();
    cleanMyScore();
    clean0SeatScore();
    clean2SeatScore();
    cleanHuoJian();
    cleanZhaDan();
    cleanChunTian();
}

void OlderResultPanel::ShowTiming(int seconds) {
    if (store().m_bOfflineMode) return;
    clock_->setVisible(true);
    showTimingNum(seconds);
    // A second call starts the countdown afresh instead of adding to the one that runs.
    unschedule("Timing");
    // With 3 the digits show 3 at once, then 2 and 1, and the third tick cancels. Zero or less
    // cancels at the first tick. The lambda is mutable because left has to last from one tick to
    // the next.
    schedule("Timing", 1, [this, left = std::max(seconds, 0)](float) mutable {
        --left > 0 ? showTimingNum(left) : onCancel();
    });
}

CImgNum* OlderResultPanel::addLine(Point at) {
    auto* line = CImgNum::create();
    line->setPosition(at);
    line->setScale(digitScale);
    addChild(line, onThePanel);
    return line;
}

CombinationButton* OlderResultPanel::addButton(const std::string& picture, const std::string& disabled,
                                               std::string_view caption, Point at,
                                               std::function<void()> pressed) {
    const std::string words = format("doudizhu/bn_GameEnd_%s_W_%s", caption,
                                     CLanguageManager::sharedCLanguageManager().getCurrentLanguage());
    auto* button = CombinationButton::create(picture, picture, disabled, [pressed](auto*) { pressed(); });
    // A button without a disabled picture gets no disabled caption either; one that has it takes
    // the "_s03" caption.
    button->addCoverImg(words + "_s01.png", words + "_s01.png", disabled.empty() ? "" : words + "_s03.png",
                        {0, 1});
    button->setPosition(at);
    addChild(button, onThePanel);
    return button;
}

void OlderResultPanel::showScore(CImgNum& line, std::int64_t score) {
    // Zero counts as a gain: 0 is gold, -1 is green.
    line.SetNum(score, score >= 0 ? ENumImgCorlor::Gold : ENumImgCorlor::Green);
}

void OlderResultPanel::showCount(CImgNum& line, int count, int most) {
    // With a most of 1, counts of 0 and 1 are written, while -1 and 2 empty the row. Zero is thus
    // a digit, not an empty row.
    count >= 0 && count <= most ? line.SetNum(count, ENumImgCorlor::Green) : line.cleanNumImg();
}
