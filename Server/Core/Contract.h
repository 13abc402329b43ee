#pragma once

namespace LocalServer {

// What games and castles out there rely on: the record that each path answers with, the keys and types of each record,
// and the records that castles keep. Server/Contract.txt has the same text, and a test compares them: a field that is
// renamed in the code is another key on the wire and in the database.
std::string DescribeContract();

}
