// What draws web pages leaves a little behind for the end of the program.
extern "C" const char* __lsan_default_suppressions() { return "leak:libWPEWebKit"; }

int main(int inCount, char** inArguments)
{
    testing::InitGoogleTest(&inCount, inArguments);
    return RUN_ALL_TESTS();
}
