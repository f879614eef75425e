/*
 * Reads and changes the records in the workspace's memory and announces each change as a
 * `recordChanged` event. Lookups return the stored objects themselves, and updates write into
 * those same objects, so whoever holds a record sees its new values. Other code should therefore
 * change records through these functions, or no event is emitted.
 */
import type { FernholtAgent } from "@/services/fernholt/help-desk.types";
import type { Backend } from "../../../core/backend";
import { newId } from "../../../core/ids";
import { type Fields, isFields } from "../../../core/schemas";
import { found } from "../../../core/service-error";
import type { Workspace } from "../../../core/workspace";
import type { HelpDeskEvents, Records, Resource } from "../help-desk.types";
import { touch } from "../tickets/tickets";
import { isVisibleTo } from "./is-visible-to";

type RecordChange = HelpDeskEvents["recordChanged"];

/** The fields that the service gives every new record. */
export function createRecordFields() {
  // One reading of the clock serves both timestamps, so a new record has equal ones.
  const now = new Date().toISOString();
  return { ID: newId(), createdAt: now, updatedAt: now };
}

export function notifyOfRecord(
  { helpDeskEvents }: Backend,
  target: RecordChange["target"] | Resource,
  action: RecordChange["action"],
  record: RecordChange["record"],
): void {
  // The socket has no pushes for these.
  if (target !== "customFields" && target !== "rules") helpDeskEvents.emit("recordChanged", { target, action, record });
}

/** Applies the changes and pushes the record. `settings` and `flags` are merged; other fields are replaced. */
export function updateRecord<Entity extends { ID: string | number; updatedAt: string }>(
  backend: Backend,
  target: RecordChange["target"] | Resource,
  record: Entity,
  changes: Partial<Record<keyof Entity, unknown>>,
): Entity {
  const current: Fields = { ...record };
  for (const [name, value] of Object.entries(changes)) {
    const old = current[name];
    // With `settings` of {a: true}, a change of {b: false} gives {a: true, b: false}; a list such
    // as `teamIDs` is replaced as a whole.
    const isMerged = (name === "settings" || name === "flags") && isFields(old) && isFields(value);
    Object.assign(record, { [name]: isMerged ? { ...old, ...value } : value });
  }
  notifyOfRecord(backend, target, "update", touch(record));
  return record;
}

export function deleteRecord<Target extends Resource>(
  backend: Backend,
  target: Target,
  record: Records[Target][number],
): void {
  const records = listRecords(backend.workspace, target);
  // Expects the very object from the list, as `findRecord` returns it. A copy would give the index
  // -1, and `splice` would then remove the last record.
  records.splice(records.indexOf(record), 1);
  notifyOfRecord(backend, target, "delete", record);
}

export function listRecords<Target extends Resource>(
  { helpDesk }: Workspace,
  target: Target,
): Records[Target][number][] {
  return helpDesk.records[target];
}

/** Throws unless the record exists and the caller may see it. The id "me" names the calling agent. */
export function findRecord<Target extends Resource>(
  { workspace, agent }: { workspace: Workspace; agent: FernholtAgent },
  target: Target,
  id: string,
): Records[Target][number] {
  // The replacement is made for every resource, though it can only match where records carry an
  // agent's ID.
  const wanted = id === "me" ? agent.ID : id;
  // A hidden record fails just like an unknown one, so the answer doesn't reveal that it exists.
  return found(
    listRecords(workspace, target).find((record) => record.ID === wanted && isVisibleTo(record, agent)),
    "Record",
  );
}
