#pragma once

#include "Engine/Assets/AssetKinds.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManifestData.h"
#include "Tests/Support/TestServer.h"

namespace Morvek {

// A text as an asset: the simplest thing that a bundle can hold.
class Note final : public Object {
public:
    std::string text;
};

struct BundleOptions {
    std::vector<std::string> dependencies = {};
    bool isAlwaysLoaded = false;
    std::string key = {}; // encrypted with it
};

// A static file server with bundles of notes. The manifest follows whatever the test puts in.
class BundleServer {
public:
    BundleServer();

    // Assets by their path below "Assets/Morvek/"; a path that ends in ".scene" makes a scene with one object,
    // one in a folder "Fonts" a font, ".png" a sprite, ".spriteatlas" an atlas.
    void Put(const std::string& inBundle, const std::map<std::string, std::string>& inAssets,
             BundleOptions inOptions = {});
    void Remove(const std::string& inBundle);
    // Changes the answers: called with the file's name and the answer it would get.
    void SetTrouble(std::function<void(const std::string& inFile, TestServer::Reply& ioReply)> inTrouble);

    // The names of the files that were asked for since the last call, in their order.
    std::vector<std::string> TakeRequests();

    static constexpr const char* URL = "https://static.game.test/sp/ja/1.0/asset";

private:
    TestServer::Reply answer(const TestServer::Request& inRequest);
    void writeManifest();

    std::mutex m_mutex; // the server answers on a thread of its own
    std::map<std::string, std::string> m_files;
    std::map<std::string, std::pair<RAssetBundle, bool>> m_records;
    std::vector<std::string> m_requests;
    std::function<void(const std::string&, TestServer::Reply&)> m_trouble;
    TestServer m_server;
};

}
