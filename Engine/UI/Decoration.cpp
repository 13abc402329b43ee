#include "Engine/UI/Image.h"

namespace Engine {

// An image that lets touches through: what views take for all that is only to be seen. Code knows it as an Image.
class Decoration final : public Image {
    COMPONENT(Decoration, Image)
public:
    Decoration() { m_isCatchingTouches = false; }
};

VIEW(Decoration)

}
