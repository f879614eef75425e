/*
 * Builds the list, read, create, update and delete endpoints that the resources share, so that a
 * resource only supplies its body schema and hooks. A request is authorized by `authorize`, then
 * its record is looked up with `findRecord`, which also hides other agents' private views. Hooks
 * that may refuse run before the record is touched, and the write itself goes through the helpers
 * that also announce it.
 */
import type { z } from "zod";
import type { FernholtRecord } from "@/services/fernholt/help-desk.types";
import { type Endpoint, type HandlerContext, wire } from "../../../core/endpoint";
import type { Fields } from "../../../core/schemas";
import type { Workspace } from "../../../core/workspace";
import { fernholtApi, type HelpDeskCaller, requireHelpDeskAdmin } from "../../../services/fernholt";
import type { Records, Resource } from "../help-desk.types";
import { isVisibleTo } from "./is-visible-to";
import { createRecordFields, deleteRecord, findRecord, listRecords, notifyOfRecord, updateRecord } from "./records";

type RecordRequest<Body> = HandlerContext & HelpDeskCaller & { body: Body };
type RecordOf<Target extends Resource> = Records[Target][number];

interface WriteOptions {
  authorize?: (caller: HelpDeskCaller) => void;
}

/** Declares GET of a resource's list and of one record. */
export const readEndpoints = <Target extends Resource>(target: Target): Endpoint[] => [
  fernholtApi.get(`/v1/${target as Resource}`, {
    response: wire<RecordOf<Target>[]>(),
    // `filter` also makes a copy, so the live array isn't what is handed out.
    handle: ({ workspace, agent }) => listRecords(workspace, target).filter((record) => isVisibleTo(record, agent)),
  }),
  fernholtApi.get(`/v1/${target as Resource}/:id`, {
    response: wire<RecordOf<Target>>(),
    handle: (request) => findRecord(request, target, request.params.id),
  }),
];

interface CreateOptions<Body, Entity> extends WriteOptions {
  body: z.ZodType<Body>;
  /** Returns the new record without its timestamps; it gets a new id unless it has one. */
  create: (request: RecordRequest<Body>) => Omit<Entity, "ID" | "createdAt" | "updatedAt"> & { ID?: string };
}

/** Declares POST of a record. Like the other writes, it is for admins unless `authorize` says otherwise. */
export const createEndpoint = <Target extends Resource, Body>(
  target: Target,
  { authorize = requireHelpDeskAdmin, body, create }: CreateOptions<Body, RecordOf<Target>>,
): Endpoint =>
  fernholtApi.post(`/v1/${target as Resource}`, {
    authorize,
    body,
    response: wire<RecordOf<Target>>(),
    status: 201,
    handle(request) {
      // What `create` returns is spread last, so an ID of its own replaces the generated one.
      // Teams rely on this, as they need their ID before the record is stored. If `create` throws,
      // nothing has been added.
      const record = { ...createRecordFields(), ...create(request) } as RecordOf<Target>;
      listRecords(request.workspace, target).push(record);
      notifyOfRecord(request.backend, target, "create", record);
      return record;
    },
  });

interface UpdateOptions<Body, Entity> extends WriteOptions {
  body: z.ZodType<Body>;
  /** Returns the changes to apply, where they are not simply the body. */
  getChanges?: (request: RecordRequest<Body>, record: Entity) => Fields;
}

/** Declares PATCH of a record. */
export const updateEndpoint = <Target extends Resource, Body extends Fields>(
  target: Target,
  {
    authorize = requireHelpDeskAdmin,
    body,
    getChanges = (request) => request.body,
  }: UpdateOptions<Body, RecordOf<Target>>,
): Endpoint =>
  fernholtApi.patch(`/v1/${target as Resource}/:id`, {
    authorize,
    body,
    response: wire<FernholtRecord>(),
    handle(request) {
      const record = findRecord(request, target, request.params.id);
      // `getChanges` is evaluated before `updateRecord` starts, so it sees the old values and can
      // still refuse the change by throwing.
      return updateRecord<FernholtRecord>(request.backend, target, record, getChanges(request, record));
    },
  });

interface DeleteOptions<Entity> extends WriteOptions {
  /** Throws if the caller may not delete this record. */
  check?: (request: HandlerContext & HelpDeskCaller, record: Entity) => void;
  /**
   * Runs when the record is already out of its list, to clear up what still refers to it. It gets
   * the removed object, whose fields can still be read.
   */
  onDelete?: (workspace: Workspace, record: Entity, request: HandlerContext & HelpDeskCaller) => void;
}

/** Declares DELETE of a record. */
export const deleteEndpoint = <Target extends Resource>(
  target: Target,
  { authorize = requireHelpDeskAdmin, check, onDelete }: DeleteOptions<RecordOf<Target>> = {},
): Endpoint =>
  fernholtApi.delete(`/v1/${target as Resource}/:id`, {
    authorize,
    handle(request) {
      const record = findRecord(request, target, request.params.id);
      // Has to come before the deletion, because a throw here is what keeps the record.
      check?.(request, record);
      deleteRecord(request.backend, target, record);
      onDelete?.(request.workspace, record, request);
      // Canned responses are the exception with no body; the other resources answer with the text
      // "OK".
      return target === "cannedResponses" ? undefined : request.c.text("OK");
    },
  });
