#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Scenes/Organization/Album/AlbumConstants.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

// What stands beside the record book's tabs for the album: how much of it is filled, or the way to the neighbouring
// swords.
class OrganizationAlbumHeaderView final : public Component {
    COMPONENT(OrganizationAlbumHeaderView, Component)
public:
    enum class ViewMode { None, SwordCardList, SwordDesc };

    void SetViewMode(ViewMode inMode) const;
    void SetSwordCount(int inCount, int inMax) const;
    void SetSwordNumber(int inNumber) const;
    void SetSwordNumber(FeedDir inSide, int inNumber) const;
    const Observable<FeedDir>& OnFeedButtonClickedObservable() const { return m_onFeedButtonClickedSubject; }

private:
    void awake() override;

    Ref<GameObject> m_cardListGO, m_swordDescGO;
    Ref<Text> m_countText, m_numberText, m_prevNumberText, m_nextNumberText;
    Ref<Button> m_prevSwordButton, m_nextSwordButton;
    Subject<FeedDir> m_onFeedButtonClickedSubject;
};

}
