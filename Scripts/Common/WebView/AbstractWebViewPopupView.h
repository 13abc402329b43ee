#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

class MorvekTab;

// What a web popup has around its pages: the row of tabs.
class AbstractWebViewPopupView : public Component {
    COMPONENT(AbstractWebViewPopupView, Component)
public:
    MorvekTab& Tabs() const;
    const Observable<int>& OnTabChangedObservable() const;

private:
    Ref<MorvekTab> m_tabs;
};

// The plain one, with nothing but the tabs.
class WebViewPopupDefaultView final : public AbstractWebViewPopupView {
    COMPONENT(WebViewPopupDefaultView, AbstractWebViewPopupView)
};

}
