import type { Backend } from "../../backend";
import { type Fields, getText, isFields } from "../../fields";
import { ServiceError } from "../../service-error";
import { touch } from "../../workspace/help-desk/tickets";
import { newId } from "../../workspace/ids";
import { answer, createService, readJson, type SandboxContext } from "../service";
import { requireAgent, requireEditor } from "./find-agent";
import { defineRecords } from "./records";
import { defineTickets } from "./tickets";
import { defineTransactions } from "./transactions";

/** The kinds of refusal that all services share, in this service's own words. */
const ERROR_TYPES: Record<string, string> = { not_found: "notFound" };

const describe = ({ type, message, data }: ServiceError): Fields => ({
  error: { type: ERROR_TYPES[type] ?? type, message, details: data },
});

/** Tickets and everything around them. */
export const createFernholtService = (backend: Backend) =>
  createService(backend, describe, (service) => {
    function findLicense(c: SandboxContext) {
      requireAgent(backend, c);
      const { license } = backend.workspace.helpDesk;
      if (String(license.ID) === c.req.param("id")) return license;
      throw new ServiceError("notFound", "License not found", { status: 404 });
    }

    service.get("/v1/licenses", (c) => {
      requireAgent(backend, c);
      return answer(c, [backend.workspace.helpDesk.license]);
    });
    service.get("/v1/licenses/:id", (c) => answer(c, findLicense(c)));
    service.patch("/v1/licenses/:id", async (c) => {
      requireEditor(backend, c);
      const license = findLicense(c);
      const { ID: _, settings, ...changes } = await readJson(c);
      Object.assign(license, changes, { settings: { ...license.settings, ...(isFields(settings) && settings) } });
      const { ID, updatedAt } = touch(license);
      backend.helpDeskEvents.emit("recordChanged", {
        target: "licenses",
        action: "update",
        record: { ...license, ID: String(ID), updatedAt },
      });
      return answer(c, license);
    });

    service.get("/v1/applicationSettings", (c) => {
      requireAgent(backend, c);
      const { detectedLanguages } = backend.workspace.helpDesk.license;
      return answer(c, { detectedLanguages });
    });

    service.get("/v1/mailboxes/nextName", (c) => {
      requireAgent(backend, c);
      return answer(c, { name: newId().slice(0, 6).toLowerCase() });
    });
    service.post("/v1/emailDomains/available", async (c) => {
      requireAgent(backend, c);
      const name = getText(await readJson(c), "name");
      const domains = backend.workspace.helpDesk.records.emailDomains as { name?: string }[];
      return answer(c, { available: !domains.some((domain) => domain.name === name) });
    });

    service.post("/v1/agents/:id/webpushSubscriptions", async (c) => {
      const agent = requireAgent(backend, c);
      const subscription = { ID: newId(), endpoint: getText(await readJson(c), "endpoint") };
      agent.webpushSubscriptions = [...(agent.webpushSubscriptions ?? []), subscription];
      return answer(c, subscription, 201);
    });
    service.delete("/v1/agents/:id/webpushSubscriptions/:subscriptionId", (c) => {
      const agent = requireAgent(backend, c);
      const id = c.req.param("subscriptionId");
      agent.webpushSubscriptions = agent.webpushSubscriptions?.filter(({ ID }) => ID !== id);
      return answer(c);
    });

    defineTickets(service, backend);
    defineTransactions(service, backend);
    defineRecords(service, backend);
  });
