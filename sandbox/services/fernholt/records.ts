/*
 * Registers the same set of routes for each entry of RESOURCES and works directly on the arrays in
 * the workspace. A new record is put together from defaults, the request's fields and those that
 * the service writes itself, then pushed into its list and passed to tell. Changes go through
 * applyChanges and touch before they are told. For agents, creating, changing and deleting also go
 * to the account with the same id, which keeps the two in step. Files arrive by way of a
 * transaction, which takeAttachments ends.
 */
import deployment from "@/foundation/config/deployment.json";
import { AccountRole } from "@/services/accounts/account-roles";
import { Product } from "@/services/accounts/products";
import type { EmailDomain, FernholtAgent, FernholtRecord } from "@/services/fernholt/help-desk.types";
import type { Backend } from "../../backend";
import { type Fields, getObject, getOptionalText, getText, getTexts, isFields } from "../../fields";
import { ServiceError } from "../../service-error";
import { ensureAccount, setRole } from "../../workspace/accounts";
import { RESOURCES, type Resource } from "../../workspace/help-desk/help-desk.types";
import { isVisibleTo } from "../../workspace/help-desk/is-visible-to";
import { touch } from "../../workspace/help-desk/tickets";
import { newId } from "../../workspace/ids";
import { answer, readJson, type SandboxContext, type Service } from "../service";
import { requireAgent, requireEditor } from "./find-agent";
import { takeAttachments } from "./transactions";

const notFound = () => new ServiceError("notFound", "There is no such record", { status: 404 });

/** What each kind of record can't do without. */
const REQUIRED_FIELDS: Partial<Record<Resource, string>> = {
  blockedEmails: "email",
  customFields: "displayName",
  emailDomains: "name",
  replyAddresses: "email",
  tags: "name",
  teams: "name",
  trustedEmails: "email",
  views: "name",
};

/** An agent is a person with an account, whose id and role they share. */
function createAgent({ workspace }: Backend, body: Fields): Fields {
  const account = ensureAccount(workspace, getText(body, "email"), getOptionalText(body, "name"));
  const [role] = getTexts(body, "roles");
  // A role that isn't among the values of AccountRole becomes undefined here, which is the same
  // call that removeAgent makes.
  setRole(
    workspace,
    account,
    Product.Fernholt,
    Object.values(AccountRole).find((known) => known === role),
  );
  const { account_id, name, email } = account;
  const { license } = workspace.helpDesk;
  return {
    ID: account_id,
    accountID: account_id,
    name,
    email,
    licenseID: license.ID,
    teamIDs: [license.defaultTeamID],
  };
}

/** Name, picture and role of an agent are those of the account. */
function updateAccount({ workspace }: Backend, { ID, name, avatar, roles }: FernholtAgent): void {
  const account = workspace.accounts.find(({ account_id }) => account_id === ID);
  if (!account) return;
  Object.assign(account, { name, properties: { ...account.properties, avatar_url: avatar } });
  const entry = account.roles.find(({ product }) => product === Product.Fernholt);
  const [role] = roles;
  // Without an entry for this product, or with an empty list of roles, the account's role stays as
  // it was.
  if (entry && role) entry.role = role;
}

/**
 * Calls setRole without a role and leaves the account itself in the workspace's list, since a
 * person can have roles in other products.
 */
function removeAgent({ workspace }: Backend, { ID }: FernholtRecord): void {
  const account = workspace.accounts.find(({ account_id }) => account_id === ID);
  if (account) setRole(workspace, account, Product.Fernholt);
}

const DEFAULTS: Partial<Record<Resource, Fields>> = {
  cannedResponses: { shortcuts: [], teamID: null, attachments: [] },
  customFields: { status: "active", roleLevel: "normal", teamIDs: [] },
  replyAddresses: { verified: false },
  teams: { agentIDs: [], autoassignmentAgentIDs: [], settings: {} },
};

/** What the owner of a domain has to write into its records. */
function prepareDomain(body: Fields): Fields {
  // The cleaned name is used for the record and for both DNS hosts, so " Example.COM " is stored
  // and shown as "example.com".
  const name = getText(body, "name").trim().toLowerCase();
  const { fernholtMailboxSuffix, customDomainCnameDnsRecordPrefix: prefix } = deployment.config.misc;
  const dns: EmailDomain["dns"] = {
    TXT: [{ host: name, value: `v=spf1 include:${fernholtMailboxSuffix} ~all` }],
    CNAME: [{ host: `${prefix}.${name}`, value: fernholtMailboxSuffix }],
  };
  return { name, status: "pendingConfiguration", dns };
}

/** Fields that the service itself writes into a new record. */
function createOwnFields(backend: Backend, target: Resource, body: Fields): Fields {
  if (target === "agents") return createAgent(backend, body);
  if (target === "emailDomains") return prepareDomain(body);
  if (target === "customFields") return { apiKey: newId().toLowerCase() };
  return {};
}

/** The fields of a request, with the files of its transaction beside those that the record has already. */
function readFields(backend: Backend, { transactionID, ...fields }: Fields, record: Fields = {}): Fields {
  // Without a transaction the fields stay as sent, so a list of attachments in the request
  // replaces the old one. With a transaction, two files on the record and one in the transaction
  // make three, and a list in the request is overwritten. The transactionID itself is left out in
  // either case, so it never ends up in a record.
  if (typeof transactionID !== "string") return fields;
  const kept = Array.isArray(record.attachments) ? record.attachments : [];
  return { ...fields, attachments: [...kept, ...takeAttachments(backend, transactionID)] };
}

/** Settings change one by one, everything else as a whole. */
function applyChanges(record: FernholtRecord, { ID: _, updatedAt: __, ...changes }: Fields): void {
  const current: Fields = { ...record };
  for (const [name, value] of Object.entries(changes)) {
    const inner = current[name];
    // Both sides have to be objects to be merged: { a: 1, b: 2 } changed by { b: 3 } becomes { a:
    // 1, b: 3 }. Otherwise the new value takes the place of the old one, so a list such as teamIDs
    // has to be sent complete.
    const isMerged = (name === "settings" || name === "flags") && isFields(inner) && isFields(value);
    Object.assign(record, { [name]: isMerged ? { ...inner, ...value } : value });
  }
}

/** The records around tickets, which are all listed, read, made, changed and deleted alike. */
export function defineRecords(service: Service, backend: Backend): void {
  for (const target of RESOURCES) {
    const path = `/v1/${target}`;
    // A function and not a constant, so that each request reads the list that the workspace holds
    // at that time.
    const list = (): FernholtRecord[] => backend.workspace.helpDesk.records[target];
    const findById = (id: string | undefined): FernholtRecord => {
      const record = list().find(({ ID }) => ID === id);
      if (!record) throw notFound();
      return record;
    };
    const find = (c: SandboxContext): FernholtRecord => {
      const agent = requireAgent(backend, c);
      // "me" stands for the caller's own ID, which agents share with their account.
      const record = findById(c.req.param("id") === "me" ? agent.ID : c.req.param("id"));
      // A hidden record gives the same 404 as a missing one, so the answer doesn't reveal that it
      // exists.
      if (!isVisibleTo(record, agent)) throw notFound();
      return record;
    };
    service.get(path, (c) => {
      const agent = requireAgent(backend, c);
      return answer(
        c,
        list().filter((record) => isVisibleTo(record, agent)),
      );
    });
    service.get(`${path}/:id`, (c) => answer(c, find(c)));
    // Rules can only be listed and read: the rest of the loop, with all routes that write, is
    // skipped for them.
    if (target === "rules") continue;

    const tell = (action: "create" | "update" | "delete", record: FernholtRecord) => {
      // Of changed ticket fields nobody is told.
      if (target !== "customFields") backend.helpDeskEvents.emit("recordChanged", { target, action, record });
    };

    service.post(path, async (c) => {
      const agent = requireEditor(backend, c);
      const body = await readJson(c);
      const required = REQUIRED_FIELDS[target];
      // The result isn't used; the call is there for its check. It comes before readFields, which
      // ends the transaction, so a refusal here leaves the waiting files where they are.
      if (required) getText(body, required);
      const now = new Date().toISOString();
      // shared only decides about the owner of a view below and isn't stored.
      const { shared, ...fields } = readFields(backend, body);
      const own = createOwnFields(backend, target, body);
      const owner = target === "views" && !shared ? { agentID: agent.ID } : {};
      // Later spreads win. The request overrides the defaults, and the service's own fields
      // override the request. ID stands before own so that an agent gets the account's id in place
      // of the new one, and the two dates come last so that nobody can set them.
      const record = { ...DEFAULTS[target], ...owner, ...fields, ID: newId(), ...own, createdAt: now, updatedAt: now };
      list().push(record);
      tell("create", record);
      return answer(c, record, 201);
    });
    // The same changes for several teams, or for none when one of them is unknown.
    if (target === "teams") {
      service.patch(path, async (c) => {
        requireEditor(backend, c);
        const body = await readJson(c);
        // All ids are looked up before the first record changes, since findById throws at an
        // unknown one.
        const records = getTexts(body, "ids").map(findById);
        const fields = getObject(body, "fields");
        for (const record of records) {
          applyChanges(record, fields);
          tell("update", touch(record));
        }
        return answer(c, records);
      });
    }
    service.patch(`${path}/:id`, async (c) => {
      requireEditor(backend, c);
      const record = find(c);
      applyChanges(record, readFields(backend, await readJson(c), { ...record }));
      // Has to follow applyChanges, because it copies the new name, picture and role from the
      // record.
      if (target === "agents") updateAccount(backend, record as FernholtAgent);
      tell("update", touch(record));
      return answer(c, record);
    });
    service.delete(`${path}/:id`, (c) => {
      requireEditor(backend, c);
      const record = find(c);
      // Nothing is awaited between find and splice, so the record is still in the list and indexOf
      // finds it.
      list().splice(list().indexOf(record), 1);
      if (target === "agents") removeAgent(backend, record);
      tell("delete", record);
      return target === "cannedResponses" ? answer(c) : c.text("OK");
    });
  }
}
