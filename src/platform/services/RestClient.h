#pragma once
#include "engine/prelude.h"
#include "engine/time/Routine.h"

// Asks the publisher's service for the configuration and puts it into `Config::KorvaConfig`. After a failure
// it asks again, up to ten times and after twice as long each time; "404" is final. It is ready for use, but
// nothing in the game starts it:
//
//     RestClient::create().initConfig();
class RestClient : public Component {
public:
    static RestClient& create();  // on an object of its own, which outlives the scenes

    void created() override { object().survive(); }
    void initConfig();

    Event<RestClient*> onRemoteDataChanged;
    bool hasInternet = false;  // the last request was answered, if only with an error

private:
    Routine startGetConfig();
    Routine getFromRemote();
    Routine Retry();
    Routine WaitFinishRetreivingInfo();
    void take(const std::string& body);

    int retries = 1;            // the number of the next one
    bool retreiveInfo = false;  // a request is under way
};
