/*
 * Shrinks pictures to a third of their size and pastes them into one PNG, and gives tests a
 * picture of the screen and a folder for it. Add keeps only the small copies. Save measures them
 * all, lays them out in rows and then empties the list, so the same object can go on with the next
 * sheet.
 */
#include "Tests/Support/ContactSheet.h"

#include "Engine/Graphics/Screen.h"
#include "Engine/Graphics/SeenPicture.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Layout/Layout.h"

namespace Morvek {

namespace {

constexpr int SHRINKING = 3;
constexpr int GAP = 4;

}

void ContactSheet::Add(const Picture& inPicture)
{
    // Rounds down, so that the averaging never reads past the edge: a width of 1000 makes 333, and
    // the last column read is 998.
    Picture small = Picture::Empty(inPicture.width / SHRINKING, inPicture.height / SHRINKING);
    for (int y = 0; y < small.height; ++y) {
        // Runs over colour channels, not pixels: byte 6 is channel 2 of pixel 1, the mean of that
        // channel in columns 3 to 5 of three lines.
        for (int byte = 0; byte < 4 * small.width; ++byte) {
            int sum = 0;
            for (int row = 0; row < SHRINKING; ++row) {
                const size_t line = 4 * size_t(y * SHRINKING + row) * size_t(inPicture.width);
                for (int column = 0; column < SHRINKING; ++column)
                    sum += inPicture.pixels[line + size_t(4 * (byte / 4 * SHRINKING + column) + byte % 4)];
            }
            small.pixels[size_t(4 * y * small.width + byte)] = uint8_t(sum / (SHRINKING * SHRINKING));
        }
    }
    m_pictures.push_back(std::move(small));
}

// Those of a phone that is turned meanwhile are of different sizes.
void ContactSheet::Save(const std::filesystem::path& inPath)
{
    int width = 0, height = 0;
    for (const Picture& picture : m_pictures) {
        width = std::max(width, picture.width + GAP);
        height = std::max(height, picture.height + GAP);
    }
    // Rounds up: 7 pictures need (7 + 4) / 5 = 2 rows.
    const int rows = int((m_pictures.size() + COLUMNS - 1) / COLUMNS);
    Picture sheet = Picture::Empty(int(COLUMNS) * width, rows * height);
    for (size_t i = 0; i < m_pictures.size(); ++i) {
        // The first picture has to land in the top row: of 7 pictures, the first five get bottom =
        // height and the other two 0.
        const int left = int(i % COLUMNS) * width, bottom = (rows - 1 - int(i / COLUMNS)) * height;
        for (int y = 0; y < m_pictures[i].height; ++y) {
            std::copy_n(&m_pictures[i].pixels[size_t(4 * y * m_pictures[i].width)], 4 * m_pictures[i].width,
                        &sheet.pixels[size_t(4 * ((bottom + y) * sheet.width + left))]);
        }
    }
    if (inPath.has_parent_path())
        std::filesystem::create_directories(inPath.parent_path());
    sheet.SavePng(inPath);
    m_pictures.clear();
}

Picture SeenScreen()
{
    Canvas::FitAll();
    Layout::ArrangeAll();
    return Screen::Capture().Turned(-Screen::Seen().turns);
}

std::filesystem::path PicturesOfThisTest()
{
    // Needs a running test, as GoogleTest gives null outside one, and $PICTURES must be set.
    const testing::TestInfo& test = *testing::UnitTest::GetInstance()->current_test_info();
    return std::filesystem::path(std::getenv("PICTURES")) / Format("{}.{}", test.test_suite_name(), test.name());
}

}
