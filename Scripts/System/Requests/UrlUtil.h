#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// One field of an address's query.
struct QueryParam {
    std::string Key;
    std::string Value;
};

// Addresses of the game's servers: always https, never with a port.
class UrlUtil {
public:
    using Query = std::vector<QueryParam>;

    static std::string GetAssetBundleBasePath(); // "/sp/ja/3.1.0/asset"
    static std::string ChangeSchemeHttps(std::string_view inAddress);
    static std::string CreateUrl(std::string_view inBaseAddress, std::string_view inPath, const Query& inQuery = {});
    // In the place of an older value of that key.
    static void SetQueryValue(Query& ioQuery, std::string_view inKey, std::string_view inValue);
    static std::string EncodeQueryString(const Query& inQuery);
    static Query ParseQueryString(std::string_view inText);
    // Its query may hold an account's password, and so may the reply.
    static bool IsAccountAddress(std::string_view inAddress);
    // For reports: of an account's address, the query's keys alone.
    static std::string WithoutSecrets(std::string_view inAddress);

    static std::filesystem::path GetStreamingAssetsFilePath();
    static void SetStreamingAssetsFilePath(std::filesystem::path inPath); // for the browser build

private:
    static std::string getVersion();
};

}
