/*
 * Puts the chat, configuration and report actions behind HTTP, next to routes for uploads, files,
 * old webhooks and suspended agents. A call to an action is looked up by name, its account is
 * resolved to an agent, and the action then gets the JSON body and that agent. Errors are thrown,
 * and `describeError` is handed to the service for them.
 */
import type { Backend } from "../../backend";
import { invalid, notFound, ServiceError } from "../../service-error";
import { sendEmail } from "../../workspace/emails";
import { storeFile } from "../../workspace/files";
import { answer, createService, describeError, readJson, requireAccount, type SandboxContext } from "../service";
import type { Action } from "./actions";
import type { QuintaroActions } from "./create-actions";
import { findAgent } from "./find-agent";

const MAX_FILE_SIZE = 10 * 1024 * 1024;
/** What a browser may show in place; anything else is only ever downloaded. */
const SHOWN_TYPES = /^(image\/(png|jpeg|gif|webp)|audio\/[\w.+-]+|video\/[\w.+-]+|application\/pdf)$/;

export const createQuintaroService = (backend: Backend, { agentChat, configuration, reports }: QuintaroActions) =>
  createService(backend, describeError, (service) => {
    // The prefix keeps equal names of different tables apart: `get_bot` is stored as
    // `configuration get_bot`, a report as `reports chats/ratings`.
    const actions = new Map<string, Action>([
      ...Object.entries(agentChat).map(([name, action]) => [`agent ${name}`, action] as const),
      ...Object.entries(configuration).map(([name, action]) => [`configuration ${name}`, action] as const),
      ...Object.entries(reports).map(([name, action]) => [`reports ${name}`, action] as const),
    ]);
    const requireAgent = (c: SandboxContext) => findAgent(backend, requireAccount(backend, c));

    service.post("/:version{v3\\.[567]}/agent/action/upload_file", async (c) => {
      requireAgent(c);
      // A body that can't be parsed counts as one without a file, so both get the same message.
      const { file } = await c.req.parseBody().catch(() => ({ file: undefined }));
      if (!(file instanceof File)) throw invalid("`file` must be a file in a form");
      // Checked before the content is copied into memory; a file of exactly 10,485,760 bytes still
      // passes.
      if (file.size > MAX_FILE_SIZE) {
        throw new ServiceError("entity_too_large", "The file is larger than 10 MB", { status: 413 });
      }
      const content = new Uint8Array(await file.arrayBuffer());
      return answer(c, { url: storeFile(backend.workspace, { name: file.name, type: file.type, content }) });
    });

    /** The one thing that a suspended agent may still do. */
    service.post("/:version{v3\\.[567]}/configuration/action/request_agent_unsuspension", (c) => {
      // Takes the account and looks up the agent itself, because `requireAgent` would turn a
      // suspended one away.
      const { account_id, name } = requireAccount(backend, c);
      const { workspace } = backend;
      const agent = workspace.agents.find((candidate) => candidate.account_id === account_id);
      if (!agent?.suspended) throw invalid("The agent is not suspended");
      sendEmail(workspace, {
        to: workspace.mainAgentId,
        subject: `${name} would like to chat again`,
        text: `${name} (${agent.id}) asks you to end the suspension.`,
      });
      return answer(c);
    });

    // This pattern also fits the two fixed paths above, which have no entry of their own in the
    // map here. They have to be registered first.
    service.post("/:version{v3\\.[567]}/:api{agent|configuration}/action/:action", async (c) => {
      const action = actions.get(`${c.req.param("api")} ${c.req.param("action")}`);
      if (!action) throw notFound("Action");
      const agent = requireAgent(c);
      // Awaiting the result lets an action be synchronous or not.
      return answer(c, await action(await readJson(c), { agent }));
    });

    service.post("/v3.7/reports/:area/:report", async (c) => {
      // Area and name are joined with a slash, as the keys of the report tables are written.
      const report = actions.get(`reports ${c.req.param("area")}/${c.req.param("report")}`);
      if (!report) throw notFound("Report");
      const agent = requireAgent(c);
      return answer(c, await report(await readJson(c), { agent }));
    });

    service.get("/v2/webhooks", (c) => {
      requireAgent(c);
      return answer(c, { events: backend.workspace.legacyWebhooks });
    });
    service.delete("/v2/webhooks/:id", (c) => {
      requireAgent(c);
      const { workspace } = backend;
      const kept = workspace.legacyWebhooks.filter(({ id }) => id !== c.req.param("id"));
      // An unchanged length means that no webhook had this id.
      if (kept.length === workspace.legacyWebhooks.length) throw notFound("Webhook");
      workspace.legacyWebhooks = kept;
      return answer(c);
    });

    service.get("/files/:id/:name", (c) => {
      const file = backend.workspace.files.get(c.req.param("id"));
      if (!file) throw notFound("File");
      // The type was stored at upload. `image/png` is sent as it is, while `image/svg+xml` or
      // `text/html` goes out as a plain download; `nosniff` keeps the browser from guessing
      // another type.
      const isShown = SHOWN_TYPES.test(file.type);
      return c.body(file.content, 200, {
        "Content-Type": isShown ? file.type : "application/octet-stream",
        "Content-Disposition": isShown ? "inline" : "attachment",
        "X-Content-Type-Options": "nosniff",
        "Cache-Control": "private, max-age=86400",
      });
    });
  });
