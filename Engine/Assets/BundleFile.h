#pragma once

#include "Engine/Assets/AssetKinds.h"

namespace Engine {

class ByteStream;

// The format of bundles: its own name, the length and the checksum of the table, the table, then the assets' bytes. The
// table is text: the bundle's name in the first line, then a line for each asset with its path, kind, settings,
// references, length, checksum and place among the bytes, between tabs. Equal bytes stand there once, for all assets
// that have them. Everything in a bundle stands under a checksum.
class BundleFile {
public:
    // Whoever changes the format changes its name, and all bundles are packed anew. A game reads its own format only.
    static constexpr std::string_view FORMAT = "BUNDLE02";

    struct Entry {
        AssetFile file; // without its bytes
        uint32_t size = 0;
        uint32_t checksum = 0;
        uint64_t position = 0;
    };

    static Bytes Write(std::string_view inName, std::span<const AssetFile> inFiles);
    // Reads the table alone. None when the stream holds no bundle, or not the whole length of it.
    static std::shared_ptr<BundleFile> Open(std::shared_ptr<ByteStream> inStream);

    // Whether no byte of any asset is damaged: reads all of them, on any thread.
    bool IsWhole() const;

    const std::string& Name() const { return m_name; }
    const std::vector<Entry>& Entries() const { return m_entries; }
    // On any thread. Damaged bytes are an exception.
    AssetFile Read(const Entry& inEntry) const;

private:
    BundleFile() = default;
    bool readTable();
    uint32_t checksumOf(const Entry& inEntry) const;
    size_t readAt(uint64_t inPosition, std::span<uint8_t> outBytes) const;
    Bytes readAt(uint64_t inPosition, size_t inSize) const;

    std::shared_ptr<ByteStream> m_stream;
    mutable std::mutex m_mutex; // a stream has one position
    std::string m_name;
    std::vector<Entry> m_entries;
};

}
