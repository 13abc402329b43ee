/*
 * Declares the pages that show a sword's card or one of its poses. The base class does the waiting
 * for two assets and leaves to its subclasses which paths to load and what to do with the results.
 * Portraits add a second layer, in which the concrete classes supply only paths.
 */
#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Scenes/Organization/Album/AlbumConstants.h"
#include "Scripts/System/AssetBundleManager/Containers/AsyncAssetLoadController.h"

namespace Engine {
class CanvasGroup;
}

namespace Morvek {

class CardSetupHelper;

// A page of the pager of a sword's graphics. It is empty until both its assets have come.
class AbstractSwordGraphic : public Component {
    COMPONENT(AbstractSwordGraphic, Component)
protected:
    // The two paths keep their order through to show. It may call show before it returns.
    void load(Shared<AsyncAssetLoadController> inLoader, std::string inFirstPath, std::string inSecondPath);
    // Called only with both assets present, in the order of the paths given to load.
    virtual void show(Object& inFirst, Object& inSecond) = 0;
    void update() override;

private:
    Ref<CanvasGroup> m_canvasGroup;
    // Holds the wait for the assets and is ended once they have been shown.
    Subscription m_disposable;
};

class SwordGraphicCard final : public AbstractSwordGraphic {
    COMPONENT(SwordGraphicCard, AbstractSwordGraphic)
public:
    void LoadAndShow(int inSwordId, Shared<AsyncAssetLoadController> inLoader);

private:
    void show(Object& inName, Object& inPicture) override;

    Ref<CardSetupHelper> m_cardSetupHelper;
    // Kept from LoadAndShow because show receives only the assets.
    int m_swordId = 0;
};

// A pose, in the template that places it for this sword.
class AbstractSwordGraphicPortrait : public AbstractSwordGraphic {
    COMPONENT(AbstractSwordGraphicPortrait, AbstractSwordGraphic)
public:
    void LoadAndShow(int inSwordId, SwordPortraitType inType, Shared<AsyncAssetLoadController> inLoader);
    bool IsPacked(int inSwordId, SwordPortraitType inType) const; // what LoadAndShow needs

protected:
    // Must depend on nothing but its arguments, or IsPacked and LoadAndShow could disagree.
    virtual std::string getTemplateAssetPath(int inSwordId, SwordPortraitType inType) const = 0;
    // The default suits pages that use the ordinary sprites; the WebGL pages override it.
    virtual std::string getSpriteAssetPath(int inSwordId, SwordPortraitType inType) const;

private:
    void show(Object& inTemplate, Object& inPicture) override;

    // Parent of the instantiated template.
    Ref<GameObject> m_graphicRoot;
};

// Overrides only the template path and keeps the default picture, as does the upper body class
// below.
class SwordGraphicPortraitFullBody final : public AbstractSwordGraphicPortrait {
    COMPONENT(SwordGraphicPortraitFullBody, AbstractSwordGraphicPortrait)
private:
    std::string getTemplateAssetPath(int inSwordId, SwordPortraitType inType) const override;
};

class SwordGraphicPortraitUpperBody final : public AbstractSwordGraphicPortrait {
    COMPONENT(SwordGraphicPortraitUpperBody, AbstractSwordGraphicPortrait)
private:
    std::string getTemplateAssetPath(int inSwordId, SwordPortraitType inType) const override;
};

// In a browser, with pictures of its own.
class SwordGraphicPortraitFullBodyWebGL final : public AbstractSwordGraphicPortrait {
    COMPONENT(SwordGraphicPortraitFullBodyWebGL, AbstractSwordGraphicPortrait)
private:
    std::string getTemplateAssetPath(int inSwordId, SwordPortraitType inType) const override;
    std::string getSpriteAssetPath(int inSwordId, SwordPortraitType inType) const override;
};

// Differs from the full body page in having a template common to all swords.
class SwordGraphicPortraitUpperBodyWebGL final : public AbstractSwordGraphicPortrait {
    COMPONENT(SwordGraphicPortraitUpperBodyWebGL, AbstractSwordGraphicPortrait)
private:
    std::string getTemplateAssetPath(int inSwordId, SwordPortraitType inType) const override;
    std::string getSpriteAssetPath(int inSwordId, SwordPortraitType inType) const override;
};

}
