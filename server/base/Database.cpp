/*
 * Keeps the server's data in one SQLite connection and turns rows into JSON and back. The
 * constructor opens the file, sets the connection up and then, in one transaction, takes the table
 * steps that static objects have registered. Queries go through Rows: Run and Insert add a count
 * or a key, while Row, Column and Value cut its result down. Statements without values go through
 * Execute. Both report trouble through Fail, which reads the error from the handle and throws it
 * as a DatabaseError.
 */
#include "server/base/Database.h"

#include "orrery/base/files/Files.h"
#include "server/base/Registry.h"

#include <sqlite3.h>

namespace serving {

using orrery::Files;

// Real numbers are picked out before the general test for numbers, which would store them as whole
// ones. Lists and objects are stored as their JSON text, which ValueAt parses again if the column
// is declared JSON.
static void Bind(sqlite3_stmt* statement, int position, const Json& value) {
    if (value.IsNull()) sqlite3_bind_null(statement, position);
    else if (value.IsBool()) sqlite3_bind_int(statement, position, value.AsBool());
    else if (value.GetKind() == Json::Kind::Real) sqlite3_bind_double(statement, position, value.AsDouble());
    else if (value.IsNumber()) sqlite3_bind_int64(statement, position, value.AsLong());
    else {
        const std::string text = value.IsText() ? value.AsText() : value.ToString();
        // `text` ends with this block but the statement runs later, so SQLite must take its own
        // copy.
        sqlite3_bind_text(statement, position, text.data(), int(text.size()), SQLITE_TRANSIENT);
    }
}

static Json ValueAt(sqlite3_stmt* statement, int column) {
    // SQLite knows a declared type only for a plain column of a table. For an expression such as
    // COUNT(*) it gives null, and the value comes back as a bare number or text.
    const char* const declared = sqlite3_column_decltype(statement, column);
    const std::string_view type = declared ? declared : "";
    switch (sqlite3_column_type(statement, column)) {
    case SQLITE_NULL: return {};
    case SQLITE_FLOAT: return sqlite3_column_double(statement, column);
    case SQLITE_INTEGER: {
        const int64_t number = sqlite3_column_int64(statement, column);
        return type == "BOOL" ? Json(number != 0) : Json(number);
    }
    default:
        const auto* const bytes = reinterpret_cast<const char*>(sqlite3_column_text(statement, column));
        const std::string_view text(bytes, sqlite3_column_bytes(statement, column));
        return type == "JSON" ? Json::Parse(text) : Json(text);
    }
}

namespace {

struct KnownStep {
    const char* statements;
    const char* after;
};

}

Database::Step::Step(const std::string& name, const char* statements, const char* after) {
    Registry<KnownStep>::Add(name, {statements, after});
}

Database::Database(const Path& file) try : handle_(nullptr, sqlite3_close) {
    // SQLite would make a missing file with default rights, so an empty one that belongs to its
    // owner alone is put there first.
    if (!file.empty() && !Files::Exists(file)) Files::Write(file, "", Files::Access::OwnerOnly);
    sqlite3* opened = nullptr;
    const int result = sqlite3_open(file.empty() ? ":memory:" : file.c_str(), &opened);
    // A failed opening can still yield a handle; it holds the message that Fail reads, and it must
    // be closed.
    handle_.reset(opened);
    if (result != SQLITE_OK) Fail("opening");
    // SQLite ignores a change of foreign_keys within a transaction, so this comes before the
    // steps. Without it the tables' ON DELETE clauses may do nothing.
    Execute("PRAGMA busy_timeout = 5000; PRAGMA foreign_keys = ON");
    Execute("PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL");

    InTransaction([this] { TakeSteps(); });
} catch (const orrery::FileError& error) {
    throw DatabaseError(error.what(), DatabaseError::Trouble::NotWritable);
} catch (const DatabaseError& error) {
    const bool isFull = error.trouble == DatabaseError::Trouble::Other && Files::IsDiskFull(file.parent_path());
    throw DatabaseError("cannot keep the players in " + file.string() + ": " + error.what(),
                        isFull ? DatabaseError::Trouble::NotWritable : error.trouble);
}

void Database::TakeSteps() {
    Execute("CREATE TABLE IF NOT EXISTS steps (name TEXT PRIMARY KEY)");
    if (Value("PRAGMA user_version") == Json(2))  // from before steps had names
        Execute("INSERT INTO steps VALUES ('accounts'), ('belongings'); PRAGMA user_version = 0");
    const Json taken = Column("SELECT name FROM steps");
    const auto isKnown = [](const Json& name) { return Registry<KnownStep>::All().contains(name.AsText()); };
    // This comes before any step is taken: a single unknown name is enough to refuse the file.
    if (Value("PRAGMA user_version") != Json(0) || !std::ranges::all_of(taken.Items(), isKnown))
        throw DatabaseError("it was written by a later version of the server",
                            DatabaseError::Trouble::FromLaterVersion);
    for (const auto& [name, step] : Registry<KnownStep>::All()) TakeStep(name);
}

void Database::TakeStep(const std::string& name) {
    // The name is entered first. Run returns 0 if it is there already, which ends the matter for a
    // step taken earlier or as another's `after`. "card book", for example, takes "belongings",
    // which takes "accounts", whose empty `after` ends the chain.
    if (name.empty() || !Run("INSERT OR IGNORE INTO steps VALUES (?)", {name})) return;
    const KnownStep& step = Registry<KnownStep>::All().at(name);
    TakeStep(step.after);
    Execute(step.statements);
}

// Counts the rows that an INSERT, UPDATE or DELETE changes itself, not those that a cascade
// removes; Changes counts these too.
int Database::Run(const std::string& sql, Values values) {
    Rows(sql, values);
    return sqlite3_changes(handle_.get());
}

int64_t Database::Insert(const std::string& sql, Values values) {
    Rows(sql, values);
    return sqlite3_last_insert_rowid(handle_.get());
}

Json Database::Rows(const std::string& sql, Values values) {
    sqlite3_stmt* statement = nullptr;
    if (sqlite3_prepare_v2(handle_.get(), sql.c_str(), -1, &statement, nullptr) != SQLITE_OK) Fail(sql);
    // Finalises the statement on every way out, the throws below included.
    const std::unique_ptr<sqlite3_stmt, int (*)(sqlite3_stmt*)> finalised(statement, sqlite3_finalize);
    if (sqlite3_bind_parameter_count(statement) != std::ssize(values))
        throw DatabaseError("wanted a value for each ?, found " + std::to_string(values.size()) + ": " + sql);
    for (int position = 0; const Json& value : values) Bind(statement, ++position, value);

    Json rows = Json::Array();
    for (int result; (result = sqlite3_step(statement)) != SQLITE_DONE;) {
        if (result != SQLITE_ROW) Fail(sql);
        std::vector<Json::Member> members;
        members.reserve(sqlite3_column_count(statement));
        for (int column = 0; column < sqlite3_column_count(statement); ++column)
            members.emplace_back(sqlite3_column_name(statement, column), ValueAt(statement, column));
        rows.Add(Json::Object(std::move(members)));
    }
    return rows;
}

Json Database::Row(const std::string& sql, Values values) { return Rows(sql, values)[0]; }

Json Database::Column(const std::string& sql, Values values) {
    Json rows = Rows(sql, values);
    // The value lives inside the row that it replaces, so a new Json is made from it first.
    for (Json& row : rows.Items()) row = Json(row.Members().front().second);
    return rows;
}

Json Database::Value(const std::string& sql, Values values) { return Column(sql, values)[0]; }

int64_t Database::Changes() const { return sqlite3_total_changes64(handle_.get()); }

void Database::InTransaction(const std::function<void()>& work) {
    // Takes the write lock at once, so that waiting for another connection happens here and not
    // halfway through the work. Calls cannot be nested: SQLite refuses a BEGIN within a
    // transaction.
    Execute("BEGIN IMMEDIATE");
    try {
        work();
        Execute("COMMIT");
    } catch (...) {
        // Execute would throw if this failed, and so displace the error that is being passed on.
        sqlite3_exec(handle_.get(), "ROLLBACK", nullptr, nullptr, nullptr);  // a full disk has done so already
        throw;
    }
}

void Database::CopyFrom(const Database& other) {
    sqlite3_backup* const copying = sqlite3_backup_init(handle_.get(), "main", other.handle_.get(), "main");
    if (copying) sqlite3_backup_step(copying, -1);
    // Finishing frees the copying and reports an error of the step before it. SQLite leaves such
    // errors in the receiving connection, the one that Fail reads.
    if (!copying || sqlite3_backup_finish(copying) != SQLITE_OK) Fail("copying");
}

void Database::Execute(const std::string& statements) {
    if (sqlite3_exec(handle_.get(), statements.c_str(), nullptr, nullptr, nullptr) != SQLITE_OK) Fail(statements);
}

static DatabaseError::Trouble TroubleOf(int result) {
    switch (result) {
    case SQLITE_CORRUPT:
    case SQLITE_NOTADB: return DatabaseError::Trouble::Damaged;
    case SQLITE_PERM:
    case SQLITE_READONLY:
    case SQLITE_CANTOPEN:
    case SQLITE_FULL: return DatabaseError::Trouble::NotWritable;
    default: return DatabaseError::Trouble::Other;
    }
}

void Database::Fail(const std::string& sql) const {
    throw DatabaseError(std::string(sqlite3_errmsg(handle_.get())) + ": " + sql,
                        TroubleOf(sqlite3_errcode(handle_.get())));
}

}
