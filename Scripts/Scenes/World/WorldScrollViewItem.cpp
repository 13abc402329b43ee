/*
 * Draws a server row and carries out its entry. The view turns a world into icon, titles, meter
 * and full look; the item holds the world shown now and sends events upward. A decision asks the
 * server and then sends one of two signals, login or refusal. SetItem must run before a button is
 * pressed, since both buttons' answers read m_data.
 */
#include "Scripts/Scenes/World/WorldScrollViewItem.h"

#include "Engine/Graphics/Material.h"
#include "Engine/Graphics/SpriteAtlas.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Scenes/World/WorldConstants.h"
#include "Scripts/Scenes/World/WorldEntry.h"

namespace Morvek {

VIEW(WorldScrollViewItemView, m_selectButton, m_iconImage, m_worldNameJAText, m_worldNameENText, m_meter, m_pressGO,
     m_decisionButton, m_disableGO, m_arrowGO, m_disableMaterial)
VIEW(WorldScrollViewItem, m_view)

const Observable<Unit>& WorldScrollViewItemView::SelectButtonObservable() const { return m_selectButton->Clicked(); }
const Observable<Unit>& WorldScrollViewItemView::DecisionButtonObservable() const
{
    return m_decisionButton->Clicked();
}

void WorldScrollViewItemView::Show(const WorldItemData& inWorld, SpriteAtlas& inIcons)
{
    // An id outside the tables gives an empty icon name to look up, and empty titles below.
    SetIconSprite(inIcons.Find(WorldConstants::IconOf(inWorld.WorldId)));
    SetNameText(WorldConstants::MainTitleOf(inWorld.WorldId), WorldConstants::SubTitleOf(inWorld.WorldId));
    SetSliderValue(inWorld.Value);
    setFull(inWorld.IsFull());
}

void WorldScrollViewItemView::SetIconSprite(Ref<Sprite> inSprite) { m_iconImage->SetSprite(inSprite); }

void WorldScrollViewItemView::SetNameText(const std::string& inMain, const std::string& inSub)
{
    m_worldNameJAText->SetText(inMain);
    m_worldNameENText->SetText(inSub);
}

void WorldScrollViewItemView::SetSliderValue(int inPercent)
{
    // The cast makes this a float division: 45 fills 0.45 of the meter, where whole numbers would
    // give 0.
    m_meter->SetFill(float(inPercent) / WorldItemData::WORLDS_VALUE_MAX);
}

void WorldScrollViewItemView::setFull(bool inIsFull)
{
    m_selectButton->SetInteractable(!inIsFull);
    // A server with room gets an empty reference, which takes off the material that a reused row
    // may still carry from a full one.
    m_iconImage->SetMaterial(inIsFull ? m_disableMaterial : OptionalRef<Material>());
    m_disableGO->SetActive(inIsFull);
    m_arrowGO->SetActive(!inIsFull);
}

void WorldScrollViewItemView::SetSelected(bool inIsSelected)
{
    // A full server can't look selected, because its button isn't interactable. That state is set
    // by Show, which therefore has to run first.
    m_pressGO->SetActive(inIsSelected && m_selectButton->IsInteractable());
}

GameObject& WorldScrollViewItemView::SelectButton() const { return m_selectButton->GetGameObject(); }
void WorldScrollViewItemView::HideDecisionButton() { m_decisionButton->GetGameObject().SetActive(false); }

// Show doesn't reset this colour, so it lasts until the next call.
void WorldScrollViewItemView::SetNameColor(Color inColor)
{
    m_worldNameJAText->SetColor(inColor);
    m_worldNameENText->SetColor(inColor);
}

void WorldScrollViewItem::Initialize()
{
    // m_data is read at the click, so a reused row reports the world it shows then.
    answer(m_view->SelectButtonObservable(), [this] { m_clickSubject.Send(m_data); });
    answer(m_view->DecisionButtonObservable(), &WorldScrollViewItem::enter);
}

void WorldScrollViewItem::SetItem(Shared<WorldItemData> inData, SpriteAtlas& inIcons, bool inIsSelected)
{
    // Replaced at each refresh, while an entry already under way keeps its own world.
    m_data = inData;
    m_view->Show(*m_data, inIcons);
    m_view->SetSelected(inIsSelected);
}

Task<> WorldScrollViewItem::enter(CancellationToken inToken)
{
    const Shared<WorldItemData> world = m_data; // the row may show another one by then
    const LoginWorld reply = co_await WorldEntry::Request(world->WorldId, inToken);
    if (reply.is_entry) {
        // The refusal signal isn't sent on this path, so the confirm notice stays up during the
        // login.
        m_loginWorldSubject.Send({world->WorldId, reply});
        co_return;
    }
    // Whatever the reason, the notice must go and the list be usable again.
    if (reply.rate >= WorldItemData::WORLDS_VALUE_MAX)
        world->SetFullValue();
    // Sent after the level is changed, because the listeners redraw from it. With a rate of 60 the
    // value stays as it was, but the signal still goes out.
    m_fullUpdateSubject.Send();
}

}
