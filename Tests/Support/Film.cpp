#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Time.h"
#include "Tests/Support/ContactSheet.h"

// With $FILM, which tells how many seconds lie between two pictures, everything that a test passes is kept in the
// folder that $PICTURES names, on sheets that are called by the time at which they begin.
namespace Morvek {

namespace {

struct Film {
    const double secondsApart = std::atof(std::getenv("FILM"));
    ContactSheet sheet;
    double beginsAt = 0, next = 0;
    int sheets = 0;

    void Expose()
    {
        if (Time::Now() < next)
            return;
        if (sheet.IsEmpty())
            beginsAt = Time::Now();
        next = Time::Now() + secondsApart - 0.001;
        sheet.Add(SeenScreen());
        if (sheet.IsFull())
            Develop();
    }

    void Develop()
    {
        if (!sheet.IsEmpty())
            sheet.Save(PicturesOfThisTest() / Format("film-{:03}-{:.1f}s.png", ++sheets, beginsAt));
        next = 0; // after the game's end its clock begins anew
    }
};

Film& film()
{
    static Film s_film;
    return s_film;
}

const bool IS_FILMED = std::getenv("FILM") && std::getenv("PICTURES")
    && FrameLoop::AddSystem(FrameLoop::Step::Draw, [] { film().Expose(); })
    && FrameLoop::AddSystem(FrameLoop::Step::End, [] { film().Develop(); });

}

}
