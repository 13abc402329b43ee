#pragma once

#include "Scripts/Base/Tasks/AbstractAsyncHandler.h"
#include "Scripts/Widgets/AsyncImage/AsyncImageView.h"

namespace Morvek {

// An image whose picture may still be on its way. A new picture, a reset or the end of the image forgets the one that
// was asked for before.
class AsyncImage final : public Component {
    COMPONENT(AsyncImage, Component)
public:
    enum class WaitDisplayType { None, Gray, Hide }; // until the picture is there
    using Handler = AbstractAsyncHandler<Sprite>;

    void Set(Shared<Handler> inHandler, WaitDisplayType inWaitType);
    void Set(Ref<Sprite> inSprite); // without one, the mark of failure shows
    void ResetImage();

private:
    Task<> showLater(Shared<Handler> inHandler, WaitDisplayType inWaitType, CancellationToken inToken);
    void endRequest();
    void resetView();

    Ref<AsyncImageView> m_view;
    std::optional<CancellationSource> m_tokenSource; // while a picture is on its way
};

}
