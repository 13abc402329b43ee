/*
 * Fills one banner from its news data, with a picture and a caption, or with an empty sprite and
 * the caption hidden when there is no image address.
 */
#include "Scripts/Common/WebView/News/NewsBannerPanel.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Text.h"
#include "Scripts/Common/WebView/News/NewsBannerModel.h"

namespace Morvek {

VIEW(NewsBannerView, m_text, m_textGO)
VIEW(NewsBannerPanel, m_view, m_asyncImage)

void NewsBannerView::SetText(std::string_view inText)
{
    // A panel set up earlier without a picture has its caption switched off.
    SetTextContentActive(true);
    m_text->SetText(inText);
}

void NewsBannerView::SetTextContentActive(bool inIsActive) { m_textGO->SetActive(inIsActive); }

void NewsBannerPanel::Setup(const NewsBannerData& inData, const Shared<AsyncImage::Handler>& inHandler)
{
    if (inData.ImageUrl.empty()) {
        SetBannerSprite({});
        m_view->SetTextContentActive(false);
        return;
    }
    m_asyncImage->Set(inHandler, AsyncImage::WaitDisplayType::Gray);
    m_view->SetText(inData.Description);
}

}
