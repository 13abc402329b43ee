#pragma once

namespace Engine {

// One thread that draws glyphs while frames go on.
namespace GlyphWorker {
void Do(std::function<void()> inWork);
// Waits until all is done.
void Finish();
}

}
