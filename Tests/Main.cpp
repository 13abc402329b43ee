int main(int inCount, char** inArguments)
{
    testing::InitGoogleTest(&inCount, inArguments);
    return RUN_ALL_TESTS();
}
