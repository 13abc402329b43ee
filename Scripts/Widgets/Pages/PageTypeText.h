#pragma once

#include "Scripts/Widgets/Pages/PageTypeBase.h"

namespace Engine {
class Text;
}

namespace Morvek {

struct PageDataText final : PageDataBase {
    explicit PageDataText(int inPageId) : PageId(inPageId) { }
    int PageId;
};

// The plainest page, for trying out a paged view: it shows a number. View: UI/Viewpager/TextPage.
class PageTypeText final : public PageTypeBase {
    COMPONENT(PageTypeText, PageTypeBase)
public:
    void UpdateData(const PageDataBase& inData) override;

protected:
    void awake() override;

private:
    Ref<Text> m_pageText;
};

}
