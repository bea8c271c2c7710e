#include "Boards.h"

#include "CDataManager.h"

namespace boards {

const RankListInfo& record(int board, Period period) {
    return store().m_mapRankListInfo[{board, static_cast<int>(period)}];
}

bool isRewardWaiting(int board) { return record(board, Period::last).rewardStatus == rewardWaits; }

std::string_view unitIcon(int board) {
    switch (boardOf(board)) {
        case 1:
            return "quendal/BestList_shenfu.png";
        case 2:
        case 6:
            return "quendal/BestList_renminbei.png";
        default:
            return "quendal/BestList_jindu.png";
    }
}

}  // namespace boards
