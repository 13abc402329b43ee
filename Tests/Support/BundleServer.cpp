/*
 * Serves asset bundles from memory over a test server. Put packs and, given a key, encrypts a
 * bundle, and each change of the bundles writes the manifest and its hash anew, so that the two
 * agree with the records. m_files holds what is answered, by bare file name, and m_records what
 * the manifest lists. One mutex guards both, along with the log of requests and the trouble that a
 * test has set.
 */
#include "Tests/Support/BundleServer.h"

#include "Engine/Assets/BundleFile.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Crypto/Digest.h"
#include "Engine/Crypto/Zlib.h"
#include "Engine/Data/Json.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/System/Storage/SeekableAesStream.h"

namespace Morvek {

namespace {

// Registers the kinds as a side effect of its initialization, before a test can load them. The
// second is registered only if the first succeeds.
const bool s_areRegistered =
    AssetKinds::Register("note",
                         [](AssetFile file) -> AssetKinds::Make {
                             // Copies the text, since file is gone by the time the returned
                             // function makes the asset.
                             return [text = std::string(AsText(file.bytes))](const AssetReferences&) {
                                 Note* const note = new Note;
                                 note->text = text;
                                 return note;
                             };
                         })
    && AssetKinds::Register("note-scene", [](AssetFile file) -> AssetKinds::Make {
           return [text = std::string(AsText(file.bytes))](const AssetReferences&) {
               GameObject& scene = GameObject::CreateTemplate("Scene", false);
               GameObject::Create(text, &scene);
               return &scene;
           };
       });

// Encrypts as the game decrypts: a key stream works both ways.
Bytes encrypted(BytesView inBytes, const std::string& inKey, const std::string& inFileName)
{
    // Sized beforehand, because Read fills the buffer it gets. The length doesn't change by
    // encryption.
    Bytes result(inBytes.size());
    auto plain = std::make_unique<MemoryStream>(Bytes(inBytes.begin(), inBytes.end()));
    SeekableAesStream(std::move(plain), inKey, AsBytes(inFileName)).Read(result);
    return result;
}

std::string text(BytesView inBytes) { return std::string(AsText(inBytes)); }

}

BundleServer::BundleServer() : m_server([this](const auto& request) { return answer(request); }) { writeManifest(); }

void BundleServer::Put(const std::string& inBundle, const std::map<std::string, std::string>& inAssets,
                       BundleOptions inOptions)
{
    const std::string fileName = inBundle + ".bundle";
    RAssetBundle record {.N = inBundle, .D = inOptions.dependencies, .E = !inOptions.key.empty()};
    std::vector<AssetFile> files;
    for (const auto& [path, content] : inAssets) {
        record.A.push_back(path);
        // Endings are tested before the folder, so "UI/Fonts/a.png" is a sprite and
        // "UI/Fonts/a.ttf" a font. "Fonts/a.ttf" is a note, as the folder needs a slash before it.
        files.push_back({.path = "Assets/Morvek/" + path,
                         .kind = path.ends_with(".scene")     ? "note-scene"
                             : path.ends_with(".png")         ? "sprite"
                             : path.ends_with(".spriteatlas") ? "spriteatlas"
                             : path.contains("/Fonts/")       ? "font"
                                                              : "note",
                         .bytes = Bytes(content.begin(), content.end())});
    }
    Bytes bytes = BundleFile::Write(fileName, files);
    if (record.E)
        bytes = encrypted(bytes, inOptions.key, fileName);
    // Hash and size are those of the bytes as they're served, so they must be taken after
    // encryption. Of the 64 hex digits the first 32 are kept.
    record.C = Sha256::HexOf(bytes).substr(0, 32); // how a server makes it is its own affair
    record.B = int64_t(bytes.size());

    // The slow packing is done by now, so requests are held up only while the results are stored.
    const std::scoped_lock lock(m_mutex);
    m_files[fileName] = text(bytes);
    m_records[inBundle] = {record, inOptions.isAlwaysLoaded};
    writeManifest();
}

void BundleServer::Remove(const std::string& inBundle)
{
    const std::scoped_lock lock(m_mutex);
    // Takes the bundle out of the manifest only; its file is still answered to whoever asks for it
    // by name.
    m_records.erase(inBundle);
    writeManifest();
}

// Doesn't lock by itself: Put and Remove hold m_mutex when they call it.
void BundleServer::writeManifest()
{
    AssetBundleManifestData manifest;
    for (const auto& [name, record] : m_records)
        (record.second ? manifest.AlwaysLoad : manifest.AssetBundles).push_back(record.first);
    const std::string json = Json::Write(manifest);
    m_files["MainManifest.bin"] = text(Zlib::Deflate(AsBytes(json)));
    // Hashes the JSON before compression, not the bytes of MainManifest.bin.
    m_files["MainManifest_Hash"] = Md5::HexOf(AsBytes(json));
}

// The function runs within answer while m_mutex is held, so it mustn't call back into this
// server's methods, which wait for the same mutex.
void BundleServer::SetTrouble(std::function<void(const std::string&, TestServer::Reply&)> inTrouble)
{
    const std::scoped_lock lock(m_mutex);
    m_trouble = std::move(inTrouble);
}

std::vector<std::string> BundleServer::TakeRequests()
{
    const std::scoped_lock lock(m_mutex);
    // Empties the log, so each call returns only what was asked since the last one.
    return std::exchange(m_requests, {});
}

TestServer::Reply BundleServer::answer(const TestServer::Request& inRequest)
{
    // "/a/b/x.bundle?v=1" becomes "x.bundle". Without a question mark or a slash, substr takes the
    // whole text.
    const std::string path = inRequest.path.substr(0, inRequest.path.find('?'));
    const std::string file = path.substr(path.rfind('/') + 1);
    const std::scoped_lock lock(m_mutex);
    // Logged before the lookup, so files that get a 404 are listed too.
    m_requests.push_back(file);
    const auto found = Find(m_files, file);
    TestServer::Reply reply = found ? TestServer::Reply {*found} : TestServer::Reply {"", 404};
    // Comes last, so that it can change a finished reply, which is a copy and leaves m_files as it
    // is.
    if (m_trouble)
        m_trouble(file, reply);
    return reply;
}

}
