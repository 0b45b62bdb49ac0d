#pragma once

#include "data/WWWFile.h"
#include "orrery/scene/Task.h"

namespace orrery {
class WebRequest;
}

namespace Ext {

/// One request of WWWFile on its way: it tries the file, then each location, and completes the request's data.
class FileLoad {
public:
    FileLoad(Ptr<WWWFile::Result> result, std::string version, WWWFile::OnResultCallback callback);
    /// One that is dropped unfinished fails its data, so that nobody waits for it for ever.
    ~FileLoad();

    static Task Run(Ptr<FileLoad> load);

    void Cancel() { result_->Cancel(false); }
    bool IsDone() const { return data_.IsDone; }

private:
    Task FromFile();
    Task FromLocation(const WWWFile::Location& location);
    Task Await(const WebRequest& request);
    void Complete();

    // On another thread, while the task that started them waits.
    void Read(const std::string& source);
    void Accept(std::string bytes, const WWWFile::Location& location);
    bool Build(std::string bytes, const std::string& source);
    bool Store(std::string bytes, const std::string& source);

    void RecordError(const std::string& source, const std::string& error);
    void RecordException(const std::string& source, const std::exception& error);
    bool IsSaveOnly() const { return data_.HasOption(WWWFile::OPTION_SAVE_ONLY); }

    const Ptr<WWWFile::Result> result_;
    WWWFile::Data& data_;
    const std::string version_;
    const WWWFile::OnResultCallback callback_;

    // Each load keeps its own outcome until it ends.
    bool isServed_ = false;
    int location_ = -1;
    std::optional<std::string> bytes_;
    Ptr<Texture> texture_;
    std::string except_, error_;
};

}
