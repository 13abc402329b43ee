#pragma once

#include "Engine/Graphics/Picture.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Pictures of the screen in rows of five, one after the other, at a third of their size.
class ContactSheet {
public:
    void Add(const Picture& inPicture);
    bool IsEmpty() const { return m_pictures.empty(); }
    bool IsFull() const { return m_pictures.size() >= COLUMNS * 6; }
    void Save(const std::filesystem::path& inPath); // and begins anew

private:
    static constexpr size_t COLUMNS = 5;

    std::vector<Picture> m_pictures;
};

Picture SeenScreen();                       // now, as the player holds it
std::filesystem::path PicturesOfThisTest(); // a folder of its own in that of $PICTURES

}
