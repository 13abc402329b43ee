/*
 * Writes timed lines into a scrolling list, drops the oldest beyond a limit and keeps the reader's
 * place. AddLogItem lays the list out twice: once to give the new line its width, and again after
 * FitHeight has set its height from the wrapped words. Only then is the scroll position corrected.
 */
#include "Scripts/Events/Raid/QuestTopRaid/Log/RaidLogScrollView.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Data/Culture.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Layout/Layout.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/Localization.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizeStringUtil.h"
#include "Scripts/Base/Utility/StringUtil.h"
#include "Scripts/Base/Utility/TransformExtensions.h"

namespace Morvek {

VIEW(RaidLogScrollItem, m_headerText, m_itemText, m_canvasGroup, m_fadeInTime)
VIEW(RaidLogScrollView)

namespace {

constexpr float NEARLY = 1;

float placeOf(const BaseScrollItem& inLine) { return -inLine.RectTrans().OffsetMax().y; }

}

void RaidLogScrollItem::Initialize(DateTime inMessageTime, const std::string& inText)
{
    m_headerText->SetText(Localization::CurrentCulture().Write(
        inMessageTime, LocalizationKeys::SCENE::QUESTTOPRAID::LOG_TIME_FORMAT.Text()));
    m_itemText->SetText(inText);
    m_canvasGroup->SetAlpha(0);
    // The group serves the fade alone and is destroyed at its end, so a line is initialized once.
    Tweens::Fade(*m_canvasGroup, 1, m_fadeInTime)->SetEase(Ease::OutQuad)->OnComplete([group = m_canvasGroup] {
        Destroy(group);
    });
}

void RaidLogScrollItem::FitHeight()
{
    const auto heightOf = [](const Ref<Text>& text) {
        return Layout::RequestOf(text->GetGameObject(), Axis::Vertical).preferred;
    };
    RectTransformExtensions::SetHeight(RectTrans(), std::ceil(std::max(heightOf(m_headerText), heightOf(m_itemText))));
}

void RaidLogScrollView::AddLogItem(DateTime inMessageTime, const std::string& inText, GameObject& inScrollItemPrefab,
                                   int inMaxItems)
{
    // Measured before the line is added, since the addition moves the end.
    const bool isAtEnd = scrolled() > end() - NEARLY;
    const Ref<BaseScrollItem> newest = m_scrollItemsList.empty() ? nullptr : m_scrollItemsList.back();
    const float placeOfNewest = newest ? placeOf(*newest) : 0;

    RaidLogScrollItem& line = *AddItem<RaidLogScrollItem>(inScrollItemPrefab);
    line.Initialize(
        inMessageTime,
        LocalizeStringUtil::ParseTags(StringUtil::ConvertSpecialCode(LocalizeStringUtil::ReplaceNewLine(inText))));
    if (ItemCount() > inMaxItems)
        RemoveItem(0);
    Layout::RebuildNow(ContentRT().GetGameObject());
    line.FitHeight();
    Layout::RebuildNow(ContentRT().GetGameObject());

    // If the newest line stood at 300 and the one removed took up 40, this is -40, and a reader at
    // 120 is put at 80, before the same words.
    const float moved = newest ? placeOf(*newest) - placeOfNewest : 0; // up, when the oldest has gone
    const float position = isAtEnd ? end() : std::max(scrolled() + moved, 0.f);
    m_scrollRT->ShiftContent({0, position - scrolled()});
}

// Zero when the content is shorter than the viewport, so a short list stays at its top.
float RaidLogScrollView::end() const { return std::max(m_contentRT->Size().y - m_scrollRT->Viewport().Size().y, 0.f); }

}
