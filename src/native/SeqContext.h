#pragma once

#include "foundation/Prelude.h"
#include "native/SeqRecords.h"
#include "world/schema/Chart.h"

namespace SEQ {

/// One opened chart. Its records stay where they are until it is closed; an id that there is not gives null.
class SeqContext : public orrery::Target {
public:
    static orrery::Ref<SeqContext> Link(int contextId);  // the one that is open under this id, if there is one

    // Each closes what is open. A missing or damaged chart throws a ChartError and leaves the context closed.
    void Open(int streamId);  // the rest of an open file descriptor, which stays open
    void Open(const std::string& path);
    void OpenFromUri(const std::string& uri);  // a file address or a plain path
    void OpenFromMemory(std::string_view bytes);
    void Close();
    bool IsOpened() const { return contextId_ >= 0; }
    int ContextId() const { return contextId_; }  // -1 when closed; after a failure, its code

    const SEQInfo* Info() const { return IsOpened() ? &info_ : nullptr; }
    const SEQTempo* GetTempo(int tempoId) const;
    const SEQObject* GetObject(int objectId) const;
    const SEQChannel* GetChannel(int channelId) const;
    const SEQEvent* GetEvent(int eventId) const;
    const SEQMeasure* GetMeasure(int measureId) const;
    const SEQEvent* GetEventFromChannel(int channelId, int indexInChannel) const;

    float TickToSec(int tick) const;
    int SecToTick(float sec) const;  // the nearest one; negative before the start and when closed

private:
    friend class SeqSequencer;

    void Load(const std::string& call, const orrery::Delegate<std::string()>& read);
    void Take(kestrava::Chart chart);
    void AddTempo(const kestrava::Chart::Tempo& tempo, int tickEnd);
    void AddEvent(const kestrava::Chart::Event& event);
    void AddMeasures(const SEQTempo& tempo);

    int contextId_ = -1;
    kestrava::Chart chart_;
    SEQInfo info_;
    std::vector<SEQTempo> tempos_;
    std::vector<SEQObject> objects_;
    std::vector<SEQChannel> channels_;
    std::vector<SEQEvent> events_;
    std::vector<SEQMeasure> measures_;
};

}
