#pragma once

#include "Scripts/Common/WebView/AbstractWebViewPopup.h"

namespace Morvek {

struct MoviePopupArguments final : AbstractWebViewPopupArguments {
    explicit MoviePopupArguments(MoviePage inPageType) : AbstractWebViewPopupArguments(WebViewPage(inPageType)) { }
};

class MoviePopupTab final : public AbstractWebViewPopupTab {
    COMPONENT(MoviePopupTab, AbstractWebViewPopupTab)
};

// The page of movies. The game's own music is silent meanwhile, and the server hears that the page was opened.
class MoviePopup final : public AbstractWebViewPopupWith<MoviePopupArguments> {
    COMPONENT(MoviePopup, AbstractWebViewPopup)
public:
    using Arguments = MoviePopupArguments;

private:
    Task<> onInitialize(CancellationToken inToken) override;
    Task<> onReady(CancellationToken inToken) override;
    Task<> onClose(bool inIsClosedByCloseButton, CancellationToken inToken) override;
};

}
