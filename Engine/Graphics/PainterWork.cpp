/*
 * Gathers shapes on a sheet of vertices, indices and batches and sends it to OpenGL in one go. Add
 * moves corners into the world, cuts them at the clips and puts them in the last batch if they fit
 * there, or in a new one. A flush draws the batches in order and empties the sheet; it happens
 * when the target changes and around a filter. If the outermost target ends with nothing flushed
 * before, its shapes are compared with those last shown and only changed areas are drawn. Drawing
 * needs an open target, since view and size come from the last of m_targets.
 */
#include "Engine/Graphics/PainterWork.h"

#include <epoxy/gl.h>

#include "Engine/Core/Time.h"
#include "Engine/Graphics/GraphicsDevice.h"
#include "Engine/Graphics/Material.h"

namespace Engine {

namespace {

constexpr uint8_t toByte(float inPart) { return uint8_t(std::clamp(inPart, 0.f, 1.f) * 255 + 0.5f); }
constexpr uint16_t toShort(float inPart) { return uint16_t(std::clamp(inPart, 0.f, 1.f) * 65535 + 0.5f); }

// Multiplied by alpha; with no alpha of its own, a colour is added to what is there.
std::array<uint8_t, 4> toBytes(Color inColor, bool inIsAdded)
{
    // Half-transparent red becomes 128, 0, 0, 128. Added, its last byte is 0, so the normal
    // blending, which keeps one minus alpha of what is there, keeps all of it.
    const float alpha = std::clamp(inColor.a, 0.f, 1.f);
    return {toByte(inColor.r * alpha), toByte(inColor.g * alpha), toByte(inColor.b * alpha),
            inIsAdded ? uint8_t(0) : toByte(alpha)};
}

Vec3 cross(Vec3 a, Vec3 b) { return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x}; }

// Whether the shape has a corner on or beyond each of the target's, and so covers all of it.
bool covers(std::span<const Vec3> inCorners, Vec2 inTarget)
{
    constexpr float SLACK = 0.25f; // a pixel is drawn where its centre is covered
    unsigned reached = 0;
    for (const Vec3& corner : inCorners) {
        const bool isRight = corner.x >= inTarget.x - SLACK, isAbove = corner.y >= inTarget.y - SLACK;
        if (std::abs(corner.z) > 1) // the view cuts it off
            return false;
        // One bit for each corner of the target: 1 lower left, 2 lower right, 4 upper left, 8
        // upper right. On a target of 800 by 600, a corner at (800, 0) sets the 2.
        if ((isRight || corner.x <= SLACK) && (isAbove || corner.y <= SLACK))
            reached |= 1u << (isRight + 2 * isAbove);
    }
    return reached == 0b1111;
}

// For things without gaps between their parts.
template<class Things>
uint64_t hashOf(const Things& inThings)
{
    const std::span things(inThings);
    return std::hash<std::string_view>()({reinterpret_cast<const char*>(things.data()), things.size_bytes()});
}

const void* offset(size_t inBytes) { return reinterpret_cast<const void*>(inBytes); }

}

Painter::Work::Work()
{
    glGenBuffers(1, &m_vertexBuffer);
    glGenBuffers(1, &m_indexBuffer);
    glGenVertexArrays(1, &m_layout);
    glBindVertexArray(m_layout);
    glBindBuffer(GL_ARRAY_BUFFER, m_vertexBuffer);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, m_indexBuffer);
    for (const uint32_t part : {0, 1, 2, 3})
        glEnableVertexAttribArray(part);

    constexpr uint32_t WHITE = 0xffffffff;
    // One white pixel stands in where a shape has no texture. glTexSubImage2D writes to the bound
    // texture, so MakeTexture must leave the new one bound.
    m_white = GraphicsDevice::MakeTexture(GL_RGBA8, 1, 1);
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, 1, 1, GL_RGBA, GL_UNSIGNED_BYTE, &WHITE);
}

Painter::Work::~Work()
{
    if (!GraphicsDevice::IsReady())
        return;
    glDeleteBuffers(1, &m_vertexBuffer);
    glDeleteBuffers(1, &m_indexBuffer);
    glDeleteVertexArrays(1, &m_layout);
    glDeleteTextures(1, &m_white);
}

void Painter::Work::Begin(const FrameBuffer& inTarget, const Matrix& inWorldToClip)
{
    // What waits belongs to the target before, and flushTo draws into the last of m_targets, so
    // this comes before the push.
    flush();
    if (m_targets.empty()) {
        counts = {};
        m_flushes = 0;
    }
    // The settings start from their defaults, so outer clips, masks and transform don't reach into
    // this target.
    m_targets.push_back({&inTarget, inWorldToClip, std::exchange(settings, {})});
    SetView(inWorldToClip);
}

void Painter::Work::End()
{
    // The whole frame is still on the sheet, so it can be compared with the last one. A nested
    // target or a filter that drew something has raised m_flushes and rules this out.
    const bool isWhole = m_targets.size() == 1 && m_flushes == 0 && !m_sheet.batches.empty();
    if (isWhole)
        flushTo(areasToDraw());
    flush();
    // After a frame drawn in pieces, m_shown lists only its last piece, so the next frame must be
    // drawn whole.
    m_shownOn = isWhole ? m_targets.back().buffer : nullptr;
    settings = std::move(m_targets.back().before);
    m_targets.pop_back();
    if (m_targets.empty())
        return;
    // A flush has emptied the list of views, so the index in the restored settings may be stale;
    // this enters the outer view again.
    SetView(m_targets.back().view);
}

void Painter::Work::EndAll()
{
    while (!m_targets.empty())
        End();
}

void Painter::Work::SetView(const Matrix& inWorldToClip)
{
    m_targets.back().view = inWorldToClip;
    // Batches compare views by index, so repeating the last view keeps its index and breaks no
    // batch. Views A, B, A get 0, 1 and 2.
    if (m_sheet.views.empty() || m_sheet.views.back() != inWorldToClip)
        m_sheet.views.push_back(inWorldToClip);
    settings.state.view = uint16_t(m_sheet.views.size() - 1);
}

void Painter::Work::Clear(Color inColor)
{
    dropHidden();
    Batch& batch = m_sheet.batches.emplace_back();
    batch.place = wholeTarget();
    batch.cleared = inColor;
    m_sheet.shapes.push_back({hashOf(std::array {inColor}), wholeTarget()});
}

void Painter::Work::Filter(Material& inMaterial)
{
    flush();
    const FrameBuffer& target = *m_targets.back().buffer;
    if (!m_copy || m_copy->Width() != target.Width() || m_copy->Height() != target.Height())
        m_copy = std::make_unique<FrameBuffer>(target.Width(), target.Height());
    target.CopyTo(*m_copy);

    const State before = std::exchange(settings.state, {});
    const Matrix view = m_targets.back().view;
    SetView({});
    settings.state.material = &inMaterial;
    settings.state.isCopy = true;
    uint16_t slot = 0;
    // The sheet is empty after the flush, so this opens a batch at vertex 0 and the indices below
    // can start from 0.
    batchFor(settings.state, m_copy->TextureName(), 4, wholeTarget(), slot);
    // These corners skip Add, so neither transform nor clips touch them: 0 to 1 becomes -1 to 1,
    // the range of clip coordinates.
    for (const Vec2 corner : {Vec2 {0, 0}, {0, 1}, {1, 1}, {1, 0}})
        m_sheet.vertices.push_back({corner * 2 - Vec2::ONE, corner, {255, 255, 255, 255}, {}});
    m_sheet.indices.insert(m_sheet.indices.end(), {0, 1, 2, 0, 2, 3});
    flush();
    settings.state = before;
    SetView(view);
}

// The transform is applied here, so a change of it breaks no batch. The order of the steps
// matters: findPixels measures what clipping left, sparePixels and placeOnTarget read what
// findPixels found, and sparePixels may empty the sheet, so it runs before batchFor notes the
// sheet's sizes.
void Painter::Work::Add(std::span<const PaintVertex> inCorners, const Texture* inTexture, GlyphStyle inGlyph)
{
    const std::array<uint16_t, 4> style {0, toShort(inGlyph.edge), toShort(inGlyph.softness), 0};
    m_corners.clear();
    for (const PaintVertex& corner : inCorners)
        m_corners.push_back(
            {settings.toWorld.Point(corner.position), corner.uv, toBytes(corner.color, settings.isAdded), style});
    if (!settings.clips.empty() && !clip(m_corners))
        return;

    findPixels();
    State state = settings.state;
    if (state.isMaskShape)
        state.variant = Program::Variant::Mask;
    else if (GraphicsDevice::IsSoftware() && !state.material && inGlyph.softness == 0)
        state.variant = sparePixels(inTexture);

    uint16_t slot = 0;
    const uint32_t picture = inTexture ? inTexture->TextureName() : m_white;
    const PixelArea place = placeOnTarget();
    const Batch& batch = batchFor(state, picture, m_corners.size(), place, slot);
    // The hash is taken while style[0] is still 0: the slot depends on the batch's other pictures,
    // not on how the shape looks, and would make it seem changed.
    m_sheet.shapes.push_back({hashOf(std::array {hashOf(m_corners), batch.look, uint64_t(picture)}), place});
    // Indices count from the batch's first vertex to fit in 16 bits: with 70004 vertices on the
    // sheet and a batch begun at 70000, the next shape starts at 4.
    const auto first = uint16_t(m_sheet.vertices.size() - batch.firstVertex);
    for (Vertex& corner : m_corners) {
        corner.style[0] = slot;
        m_sheet.vertices.push_back(corner);
    }
    for (uint16_t i = 2; i < m_corners.size(); ++i)
        m_sheet.indices.insert(m_sheet.indices.end(), {first, uint16_t(first + i - 1), uint16_t(first + i)});
    ++counts.quads;
}

// Where the corners in m_corners lie on the target.
void Painter::Work::findPixels()
{
    const Target& target = m_targets.back();
    const Vec2 half {target.buffer->Width() / 2.f, target.buffer->Height() / 2.f};
    m_pixels.clear();
    for (const Vertex& corner : m_corners) {
        const Vec3 seen = target.view.Point(corner.position);
        m_pixels.push_back({(seen.x + 1) * half.x, (seen.y + 1) * half.y, seen.z});
    }
}

PixelArea Painter::Work::wholeTarget() const
{
    return {0, 0, m_targets.back().buffer->Width(), m_targets.back().buffer->Height()};
}

// All pixels that the shape in m_corners may touch.
PixelArea Painter::Work::placeOnTarget() const
{
    const auto& m = m_targets.back().view.m;
    const bool isFlat = m[3] == 0 && m[7] == 0 && m[11] == 0;
    const PixelArea whole = wholeTarget();
    if (!isFlat) // a corner behind the camera lies nowhere
        return whole;
    Vec2 min = m_pixels[0].XY(), max = min;
    for (const Vec3& pixel : m_pixels) {
        min = {std::min(min.x, pixel.x), std::min(min.y, pixel.y)};
        max = {std::max(max.x, pixel.x), std::max(max.y, pixel.y)};
    }
    const auto onTarget = [](float inPlace, int inSize) { return int(std::clamp(inPlace, 0.f, float(inSize))); };
    // Conversion cuts off the fraction, and a margin is left: 10.3 to 20.3 becomes 9 to 22.
    // Clamping gives a shape well beside the target an area of no pixels.
    return {onTarget(min.x - 1, whole.right), onTarget(min.y - 1, whole.top), onTarget(max.x + 2, whole.right),
            onTarget(max.y + 2, whole.top)};
}

// Finds the least that draws the plain shape in m_corners, and drops what that hides.
Program::Variant Painter::Work::sparePixels(const Texture* inTexture)
{
    constexpr float LARGE = 300;        // pixels across: worth a batch of its own
    constexpr float UNNOTICED = 0.004f; // of a pixel: less than a step of a colour
    const Target& target = m_targets.back();
    const Vec2 size {float(target.buffer->Width()), float(target.buffer->Height())};
    if (!inTexture) {
        const bool isSolid = settings.state.blend == Blend::Normal && settings.state.maskDepth == 0
            && std::ranges::all_of(m_corners, [](const Vertex& corner) { return corner.color[3] == 255; });
        if (isSolid && covers(m_pixels, size))
            dropHidden();
        return Program::Variant::Color;
    }
    if ((m_pixels[2] - m_pixels[0]).Length() < LARGE)
        return Program::Variant::Picture;
    // Where the picture's uv of 0 would lie if one texel filled one pixel. Each corner must then
    // lie at the rounded origin plus uv times the size: with 800 texels, a uv.x of 0.5 is 400
    // pixels to the right.
    const Vec2 first = m_pixels[0].XY() - m_corners[0].uv * inTexture->Size();
    const Vec2 origin {std::round(first.x), std::round(first.y)};
    for (size_t i = 0; i < m_corners.size(); ++i) {
        const Vec2 uv = m_corners[i].uv;
        const bool isInside = std::min(uv.x, uv.y) >= 0 && std::max(uv.x, uv.y) <= 1;
        if (!isInside || (m_pixels[i].XY() - uv * inTexture->Size() - origin).Length() > UNNOTICED)
            return Program::Variant::Picture;
    }
    return Program::Variant::Pixels;
}

// Nothing that waits to be drawn will be seen. Masks must still be cleared: the device may have them already.
void Painter::Work::dropHidden()
{
    std::erase_if(m_sheet.batches, [](const Batch& batch) { return !batch.clearedMask; });
    m_sheet.vertices.clear();
    m_sheet.indices.clear();
    m_sheet.shapes.clear();
    // With the indices gone, what stays starts at 0, since flushTo ends a batch where the next one
    // starts. The clears are entered as shapes again because that list was emptied too.
    for (Batch& batch : m_sheet.batches) {
        batch.firstIndex = 0;
        m_sheet.shapes.push_back({batch.clearedMask, wholeTarget()});
    }
}

// Finds the batch for a shape that is not on the sheet yet: the sheet's current sizes become the
// start of a new batch. Only the last batch can be joined, because joining an earlier one would
// change the order of drawing.
Painter::Work::Batch& Painter::Work::batchFor(const State& inState, uint32_t inPicture, size_t inCorners,
                                              const PixelArea& inPlace, uint16_t& outSlot)
{
    constexpr size_t MAX_VERTICES = 65536;
    const size_t mixed = inState.material ? 1 : size_t(Program::PictureCount());
    if (!m_sheet.batches.empty()) {
        Batch& last = m_sheet.batches.back();
        if (last.state == inState && !last.clearedMask && !last.cleared
            && m_sheet.vertices.size() - last.firstVertex + inCorners <= MAX_VERTICES) {
            const auto end = last.pictures.begin() + last.pictureCount;
            const auto found = std::find(last.pictures.begin(), end, inPicture);
            if (found != end || last.pictureCount < mixed) {
                if (found == end)
                    last.pictures[last.pictureCount++] = inPicture;
                last.place = last.place.With(inPlace);
                // found points at the picture either way, as a new one was put where the search
                // ended. The slot is a fraction: if there were 8 places, the third would be 2 / 8,
                // stored as 16384.
                outSlot = toShort(float(found - last.pictures.begin()) / Program::MAX_PICTURES);
                return last;
            }
        }
    }
    Batch& batch = m_sheet.batches.emplace_back();
    batch.state = inState;
    batch.pictures[0] = inPicture;
    batch.pictureCount = 1;
    batch.firstIndex = uint32_t(m_sheet.indices.size());
    batch.firstVertex = uint32_t(m_sheet.vertices.size());
    batch.place = inPlace;
    // Each field gets bits of its own. The view enters by its numbers, not its index, which may
    // differ between frames that look the same.
    const uint64_t how = uint64_t(inState.blend) | uint64_t(inState.variant) << 8 | uint64_t(inState.maskDepth) << 16
        | uint64_t(inState.isMaskShape) << 24 | uint64_t(inState.isMaskShown) << 25;
    batch.look = hashOf(std::array {how, hashOf(m_sheet.views[inState.view].m)});
    if (inState.material)
        keepMaterial(batch);
    outSlot = 0;
    return batch;
}

void Painter::Work::keepMaterial(Batch& outBatch) const
{
    // The values are copied, so a later Set doesn't alter what waits. They keep the order of the
    // shader's parameters, which setMaterial relies on.
    outBatch.material = settings.state.material;
    for (const Material::Value& value : outBatch.material->m_values) {
        outBatch.numbers.push_back(value.numbers);
        const Texture* texture = value.texture.Get();
        outBatch.textures.push_back(texture ? texture->TextureName() : m_white);
    }
    const Program& program = Program::Get(outBatch.material->GetShader(), outBatch.state.variant);
    // The location is below 0 when the program has no use for the time; its shapes then keep their
    // hash and needn't be drawn anew. Otherwise the hash changes as time goes on.
    const uint64_t time = program.TimeLocation() >= 0 ? std::bit_cast<uint64_t>(Time::Now()) : 0;
    outBatch.look = hashOf(std::array {outBatch.look, std::bit_cast<uint64_t>(&program), time, hashOf(outBatch.numbers),
                                       hashOf(outBatch.textures)});
}

// Cuts the shape at every clip's edges; false when nothing is left.
bool Painter::Work::clip(std::vector<Vertex>& ioCorners)
{
    for (const Plane& plane : settings.clips) {
        const auto isOut = [&plane](const Vertex& corner) { return plane.Above(corner.position) < 0; };
        const auto out = std::ranges::count_if(ioCorners, isOut);
        if (out == 0)
            continue;
        if (size_t(out) == ioCorners.size())
            return false;
        m_clipped.clear();
        for (size_t i = 0; i < ioCorners.size(); ++i) {
            const Vertex& a = ioCorners[i];
            const Vertex& b = ioCorners[(i + 1) % ioCorners.size()];
            // Follows the edge from a to b: a corner inside is kept, and a new one is put where
            // the edge crosses the plane. With a 3 above and b 1 below, part is 3 / 4. One side is
            // at least 0 and the other below it, so the divisor is not 0.
            const float aAbove = plane.Above(a.position), bAbove = plane.Above(b.position);
            if (aAbove >= 0)
                m_clipped.push_back(a);
            if ((aAbove >= 0) == (bAbove >= 0))
                continue;
            const float part = aAbove / (aAbove - bAbove);
            Vertex between = a;
            between.position = Lerp(a.position, b.position, part);
            between.uv = Lerp(a.uv, b.uv, part);
            for (size_t c = 0; c < 4; ++c)
                between.color[c] = uint8_t(Lerp(float(a.color[c]), float(b.color[c]), part) + 0.5f);
            m_clipped.push_back(between);
        }
        ioCorners.swap(m_clipped);
    }
    return ioCorners.size() >= 3;
}

void Painter::Work::PushClip(const Rect& inRect)
{
    const Vec2 min = inRect.Min(), max = inRect.Max();
    const Matrix& toWorld = settings.toWorld;
    // Worked out in the world, like the corners in Add, so a later change of the transform doesn't
    // move the clip.
    const std::array<Vec3, 4> corners {toWorld.Point({min.x, min.y}), toWorld.Point({max.x, min.y}),
                                       toWorld.Point({max.x, max.y}), toWorld.Point({min.x, max.y})};
    const Vec3 centre = (corners[0] + corners[2]) * 0.5f;
    // The cross product of the facing and an edge points into the rectangle: a facing of +z and an
    // edge along +x give +y, up from the lower edge.
    const Vec3 facing = cross(corners[1] - corners[0], corners[3] - corners[0]);
    for (size_t i = 0; i < 4; ++i) {
        const Vec3 inwards = cross(facing, corners[(i + 1) % 4] - corners[i]);
        const float length = inwards.Length();
        // A rectangle without an area lets nothing through.
        Plane plane {length > 0 ? inwards / length : Vec3 {}, length > 0 ? 0.f : 1.f};
        if (length > 0)
            plane.distance = plane.Above(corners[i]);
        if (length > 0 && plane.Above(centre) < 0)
            plane = {-plane.normal, -plane.distance};
        // Four planes are added even for an empty rectangle, because PopClip takes away four.
        settings.clips.push_back(plane);
    }
}

void Painter::Work::PopClip() { settings.clips.resize(settings.clips.size() - 4); }

// Each mask has one bit of the device's mask buffer; things are drawn where the bits of all masks are set.
void Painter::Work::BeginMask(bool inIsShown)
{
    settings.state.isMaskShape = true;
    settings.state.isMaskShown = inIsShown;
}

void Painter::Work::EndMask()
{
    settings.state.isMaskShape = settings.state.isMaskShown = false;
    ++settings.state.maskDepth;
}

void Painter::Work::PopMask()
{
    // Counting down first gives the bit of the mask that ends: from depth 2 to 1, its value is 2.
    // It is cleared so that the next mask at this depth starts empty.
    --settings.state.maskDepth;
    Batch& batch = m_sheet.batches.emplace_back();
    batch.place = wholeTarget();
    batch.clearedMask = 1u << settings.state.maskDepth;
    // This batch draws no triangles, but the batch before it ends at this index.
    batch.firstIndex = uint32_t(m_sheet.indices.size());
    m_sheet.shapes.push_back({batch.clearedMask, wholeTarget()});
}

float Painter::Work::PixelsPerUnit() const
{
    const Matrix toClip = m_targets.back().view * settings.toWorld;
    const auto& m = toClip.m;
    const float depth = std::abs(m[15]) > 1e-6f ? std::abs(m[15]) : 1;
    const Vec2 half {m_targets.back().buffer->Width() / 2.f, m_targets.back().buffer->Height() / 2.f};
    // The mean of the lengths in pixels of one unit along x and one along y. If 800 by 800 pixels
    // show 10 by 10 units, m[0] and m[5] are 0.2, and times 400 that is 80.
    return (std::hypot(m[0] * half.x, m[1] * half.y) + std::hypot(m[4] * half.x, m[5] * half.y)) / 2 / depth;
}

// Most of the time a player reads or thinks: the target shows nearly all of this already, or just this.
std::vector<PixelArea> Painter::Work::areasToDraw() const
{
    // The hashes know textures by name only, so a picture with new content would go unnoticed
    // without PictureChanges.
    if (m_shownOn != m_targets.back().buffer || m_changesShown != GraphicsDevice::PictureChanges())
        return {wholeTarget()};
    return ChangedAreas(m_shown, m_sheet.shapes, wholeTarget());
}

void Painter::Work::beginSheet()
{
    m_sheet.vertices.clear();
    m_sheet.indices.clear();
    m_sheet.batches.clear();
    m_sheet.shapes.clear();
    m_sheet.views = {m_targets.back().view};
    settings.state.view = 0;
}

void Painter::Work::flush()
{
    // An empty sheet must not raise m_flushes, or End would take the frame for one drawn in
    // pieces.
    if (!m_sheet.batches.empty())
        flushTo({wholeTarget()});
}

void Painter::Work::flushTo(const std::vector<PixelArea>& inAreas)
{
    if (inAreas.empty())
        return beginSheet();
    const auto begin = std::chrono::steady_clock::now();
    // Going back and forth would cost more than the masks do.
    Target& target = m_targets.back();
    target.hasMasks |= std::ranges::any_of(m_sheet.batches, [](const Batch& batch) {
        return batch.clearedMask || batch.state.isMaskShape || batch.state.maskDepth > 0;
    });
    target.buffer->Bind(target.hasMasks);
    glBindVertexArray(m_layout);
    glBindBuffer(GL_ARRAY_BUFFER, m_vertexBuffer);
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(m_sheet.vertices.size() * sizeof(Vertex)), m_sheet.vertices.data(),
                 GL_STREAM_DRAW);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(m_sheet.indices.size() * sizeof(uint16_t)), m_sheet.indices.data(),
                 GL_STREAM_DRAW);
    glEnable(GL_BLEND);
    glEnable(GL_SCISSOR_TEST);
    for (const PixelArea& area : inAreas) {
        glScissor(area.left, area.bottom, area.Width(), area.Height());
        for (size_t i = 0; i < m_sheet.batches.size(); ++i) {
            if (m_sheet.batches[i].place.In(area).Pixels() == 0)
                continue;
            // A batch ends where the next begins: starts of 0, 6 and 6 with 12 indices in all give
            // 6, none and 6.
            draw(m_sheet.batches[i],
                 i + 1 < m_sheet.batches.size() ? m_sheet.batches[i + 1].firstIndex : uint32_t(m_sheet.indices.size()));
        }
    }
    // Left on, these would also limit what is cleared or drawn elsewhere later.
    glDisable(GL_SCISSOR_TEST);
    glDisable(GL_STENCIL_TEST);
    glStencilMask(0xff);
    glColorMask(true, true, true, true);

    std::swap(m_sheet.shapes, m_shown);
    m_changesShown = GraphicsDevice::PictureChanges();
    ++m_flushes;
    beginSheet();
    counts.deviceSeconds += std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count();
}

void Painter::Work::draw(const Batch& inBatch, uint32_t inEndIndex)
{
    if (inBatch.cleared) {
        const Color color = *inBatch.cleared;
        // A hidden mask shape may have switched colours off, and glClear heeds that.
        glColorMask(true, true, true, true);
        glClearColor(color.r * color.a, color.g * color.a, color.b * color.a, color.a);
        glClear(GL_COLOR_BUFFER_BIT);
        ++counts.drawCalls;
        return;
    }
    if (inBatch.clearedMask) {
        // glClear touches only the bits in the stencil mask, so outer masks stay.
        glStencilMask(inBatch.clearedMask);
        glClear(GL_STENCIL_BUFFER_BIT);
        return;
    }
    if (inEndIndex == inBatch.firstIndex)
        return;
    const Material* material = inBatch.material.Get();
    const Shader* shader = material ? material->GetShader() : nullptr;
    const Program& program = Program::Get(shader, inBatch.state.variant);
    program.Use();
    glUniformMatrix4fv(program.ViewLocation(), 1, false, m_sheet.views[inBatch.state.view].m.data());
    for (size_t i = 0; i < inBatch.pictureCount; ++i) {
        glActiveTexture(GL_TEXTURE0 + uint32_t(i));
        glBindTexture(GL_TEXTURE_2D, inBatch.pictures[i]);
    }
    if (shader)
        setMaterial(inBatch, program);
    glActiveTexture(GL_TEXTURE0);
    setBlending(inBatch.state);
    setMasking(inBatch.state);

    const size_t base = inBatch.firstVertex * sizeof(Vertex);
    glVertexAttribPointer(0, 3, GL_FLOAT, false, sizeof(Vertex), offset(base + offsetof(Vertex, position)));
    glVertexAttribPointer(1, 2, GL_FLOAT, false, sizeof(Vertex), offset(base + offsetof(Vertex, uv)));
    glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, true, sizeof(Vertex), offset(base + offsetof(Vertex, color)));
    glVertexAttribPointer(3, 4, GL_UNSIGNED_SHORT, true, sizeof(Vertex), offset(base + offsetof(Vertex, style)));
    glDrawElements(GL_TRIANGLES, int(inEndIndex - inBatch.firstIndex), GL_UNSIGNED_SHORT,
                   offset(inBatch.firstIndex * sizeof(uint16_t)));
    ++counts.drawCalls;
}

// The colours come multiplied by alpha already. Multiply gives s * d + d * (1 - a), so
// half-transparent white, 0.5 with alpha 0.5, leaves d as it was. Screen gives s + d * (1 - s):
// 0.5 on 0.5 makes 0.75.
void Painter::Work::setBlending(const State& inState)
{
    if (inState.isCopy)
        glBlendFunc(GL_ONE, GL_ZERO);
    else if (inState.blend == Blend::Multiply)
        glBlendFunc(GL_DST_COLOR, GL_ONE_MINUS_SRC_ALPHA);
    else if (inState.blend == Blend::Screen)
        glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_COLOR);
    else
        glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
}

void Painter::Work::setMasking(const State& inState)
{
    // The bits of the finished masks: depth 2 gives 4 - 1 = 3, depth 0 gives 0.
    const uint32_t below = (1u << inState.maskDepth) - 1;
    if (inState.isMaskShape) {
        const uint32_t own = 1u << inState.maskDepth;
        glEnable(GL_STENCIL_TEST);
        glStencilMask(own);
        // Only the bits in below are compared, so the shape counts inside the outer masks. The
        // reference also holds its own bit, which GL_REPLACE writes and the stencil mask lets
        // through alone: at depth 1 the 1 is tested and the 2 is set.
        glStencilFunc(GL_EQUAL, int(below | own), below);
        glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);
        glColorMask(inState.isMaskShown, inState.isMaskShown, inState.isMaskShown, inState.isMaskShown);
        return;
    }
    glColorMask(true, true, true, true);
    if (inState.maskDepth == 0)
        return glDisable(GL_STENCIL_TEST);
    glEnable(GL_STENCIL_TEST);
    glStencilMask(0);
    glStencilFunc(GL_EQUAL, int(below), below);
    glStencilOp(GL_KEEP, GL_KEEP, GL_KEEP);
}

void Painter::Work::setMaterial(const Batch& inBatch, const Program& inProgram)
{
    const FrameBuffer& target = *m_targets.back().buffer;
    glUniform1f(inProgram.TimeLocation(), float(Time::Now()));
    glUniform2f(inProgram.TargetSizeLocation(), float(target.Width()), float(target.Height()));
    const std::vector<Shader::Parameter>& parameters = inBatch.material->GetShader()->Parameters();
    uint32_t unit = 1; // after the one picture
    for (size_t i = 0; i < inProgram.ParameterLocations().size(); ++i) {
        const int location = inProgram.ParameterLocations()[i];
        const std::string& type = parameters[i].type;
        const float* numbers = inBatch.numbers[i].data();
        if (type == "sampler2D") {
            // Units go to textures in the order of the sampler parameters; the program's samplers
            // must be set to the same ones.
            glActiveTexture(GL_TEXTURE0 + unit++);
            glBindTexture(GL_TEXTURE_2D, inBatch.textures[i]);
        } else if (type == "mat4") {
            glUniformMatrix4fv(location, 1, false, numbers);
        } else if (type == "vec4") {
            glUniform4fv(location, 1, numbers);
        } else if (type == "vec3") {
            glUniform3fv(location, 1, numbers);
        } else if (type == "vec2") {
            glUniform2fv(location, 1, numbers);
        } else if (type == "int") {
            glUniform1i(location, int(numbers[0]));
        } else {
            glUniform1fv(location, parameters[i].count, numbers);
        }
    }
}

}
