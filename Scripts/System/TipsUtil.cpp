/*
 * Chooses the help topic for an exception. The table of error codes is searched first; a code
 * without a row falls back to its HTTP status if it came from a request, and otherwise to clearing
 * the cache.
 */
#include "Scripts/System/TipsUtil.h"

namespace Morvek {

namespace {

// From one error code to another, with both.
struct Row {
    int first;
    int last;
    TipsParam topic;
};

// The ranges don't overlap, so the order of rows doesn't matter. A new range must keep to that, as
// the first match wins.
constexpr Row ROWS[] = {
    {100000, 100000, TipsParam::FaqCacheClear},
    {200000, 200000, TipsParam::FaqInquiry},
    {200002, 200007, TipsParam::FaqInquiry},
    {200010, 200010, TipsParam::FaqInquiry},
    {299999, 299999, TipsParam::FaqInquiry},
    {200099, 200099, TipsParam::FaqInquiry},
    {300002, 300002, TipsParam::FaqInquiry},
    {400999, 400999, TipsParam::FaqInquiry},
    {102001, 102001, TipsParam::FaqInquiry},
    {200001, 200001, TipsParam::FaqRelogin},
    {500000, 500000, TipsParam::FaqRelogin},
    {500002, 500002, TipsParam::FaqRelogin},
    {300000, 300000, TipsParam::FaqConnection},
    {300011, 300013, TipsParam::FaqConnection},
    {400000, 400000, TipsParam::FaqConnection},
    {500001, 500001, TipsParam::FaqConnection},
    {300003, 300003, TipsParam::FaqDiskFull},
    {102000, 102000, TipsParam::FaqDiskFull},
    {300004, 300004, TipsParam::FaqCacheClearOrConnection},
    {300007, 300010, TipsParam::FaqCacheClearOrConnection},
    {300014, 300025, TipsParam::FaqCacheClearOrConnection},
    {400001, 400001, TipsParam::FaqCacheClearOrConnection},
};

}

int TipsUtil::GetFaqTipsId(const MorvekException& inException)
{
    const int code = inException.ErrorCode();
    for (const Row& row : ROWS) {
        if (code >= row.first && code <= row.last)
            return int(row.topic);
    }
    // The rest of the requests' codes are HTTP statuses: their rounded hundreds decide.
    const bool isRequest = dynamic_cast<const RequestException*>(&inException) != nullptr;
    // For a request, 300404 leaves 404, then 4.04, and rounds to 4; 300503 gives 5. Other
    // exceptions get 0, which matches neither test below.
    const double hundreds = isRequest ? std::nearbyint(code % 1000 * 0.01) : 0;
    if (hundreds == 4)
        return int(TipsParam::FaqCacheClearOrConnection);
    return int(hundreds == 5 ? TipsParam::FaqInquiry : TipsParam::FaqCacheClear);
}

}
