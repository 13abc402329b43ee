#pragma once

#include "Scripts/Scenes/Walk/Common/AbstractWalkPicturePopup.h"
#include "Scripts/Scenes/Walk/Titles/TitleUtil.h"

namespace Engine {
class Image;
}

namespace Morvek {

class MorvekText;
class OneShotAnimator;
class TitleIconView;

// The titles of one kind, up to the next one, and how far the player is from that.
class TitleDetailPopup final : public AbstractWalkPicturePopup {
    COMPONENT(TitleDetailPopup, AbstractWalkPicturePopup)
public:
    using TitleList = ControllerWalkTitle::RTitleList;

    // Makes one, and is done once it is open.
    static Task<> OpenFor(Shared<IServiceLocator> inServiceLocator, TitleList inList, int inTitleId,
                          int inConditionValue, CancellationToken inToken);

    void Initialize(Shared<IServiceLocator> inServiceLocator) override;
    // With one of the earned titles chosen. The condition value is the player's own.
    Task<> Open(TitleList inList, int inTitleId, int inConditionValue, CancellationToken inToken);

protected:
    bool hasJingle() const override { return false; }

private:
    void createIcons(const TitleList& inList);
    Task<> loadAssets(CancellationToken inToken);
    Ref<Sprite> spriteOf(const TitleIconData& inTitle) const;
    std::string progressText(const TitleList& inList, int inConditionValue) const;
    void showDetail(size_t inIndex);
    void select(size_t inIndex); // also marks it in the row

    Ref<Image> m_titleImage;
    Ref<MorvekText> m_nameText;
    Ref<MorvekText> m_getAtText;
    Ref<MorvekText> m_progressText;
    Ref<MorvekText> m_titleText;
    Ref<OneShotAnimator> m_effectAnimator;
    std::vector<Ref<TitleIconView>> m_titleIconViewArray;

    TitleTextModel m_textModel;
    std::vector<TitleIconData> m_icons;
};

}
