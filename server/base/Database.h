#pragma once

#include "orrery/base/data/Json.h"
#include "orrery/base/files/Folders.h"

struct sqlite3;

namespace serving {

using orrery::Json;
using orrery::Path;

struct DatabaseError : std::runtime_error {
    enum class Trouble { Damaged, FromLaterVersion, NotWritable, Other };  // only what is damaged need be replaced

    explicit DatabaseError(const std::string& message, Trouble trouble = Trouble::Other)
        : runtime_error(message), trouble(trouble) {}

    Trouble trouble;
};

/// All that must last, in SQLite; for one thread at a time. A row is a JSON object by the names of its columns, so a
/// query can be an answer as it is: columns declared BOOL or JSON come back as such.
class Database {
public:
    using Values = std::initializer_list<Json>;  // one for each ?

    /// Tables or columns that a feature adds, made known by one line beside its calls. Players' files remember the
    /// steps that they have taken by name: never change one that has been released, add another `after` it.
    struct Step {
        Step(const std::string& name, const char* statements, const char* after = "belongings");
    };

    /// Opens or makes the file and brings its tables up to date. Without a file it lives in memory.
    explicit Database(const Path& file);

    /// How many rows it has changed.
    int Run(const std::string& sql, Values values = {});
    /// The key of the new row.
    int64_t Insert(const std::string& sql, Values values);
    Json Rows(const std::string& sql, Values values = {});
    Json Row(const std::string& sql, Values values = {});     // the first, or null
    Json Column(const std::string& sql, Values values = {});  // the first value of each row
    Json Value(const std::string& sql, Values values = {});   // that of the first row, or null
    bool Finds(const std::string& sql, Values values = {}) { return Rows(sql, values).Size() > 0; }

    /// Counts up with every changed row.
    int64_t Changes() const;
    /// All that `work` does is on disk when it returns, and nothing of it when it throws.
    void InTransaction(const std::function<void()>& work);
    /// Becomes just what that one is.
    void CopyFrom(const Database& other);

private:
    void TakeSteps();
    void TakeStep(const std::string& name);
    void Execute(const std::string& statements);
    [[noreturn]] void Fail(const std::string& sql) const;

    std::unique_ptr<sqlite3, int (*)(sqlite3*)> handle_;
};

}
