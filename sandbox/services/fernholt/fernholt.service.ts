/*
 * Puts together the HTTP service of a help desk whose data lives in the workspace of the backend.
 * The license and application settings are handled here; the other routes are added by the define
 * functions, which all receive the same service and backend and so work on the same records.
 * Handlers check the caller first, then read or change the workspace, and answer with the result.
 * A refusal is thrown as a ServiceError, for which describe shapes the response body.
 */
import type { ApplicationSettings } from "@/services/fernholt/help-desk.types";
import type { Backend } from "../../backend";
import { type Fields, isFields } from "../../fields";
import { ServiceError } from "../../service-error";
import { touch } from "../../workspace/help-desk/tickets";
import { answer, createService, readJson, type SandboxContext } from "../service";
import { defineEmailSettings } from "./email-settings";
import { requireAgent, requireEditor } from "./find-agent";
import { definePushSubscriptions } from "./push-subscriptions";
import { defineRecords } from "./records";
import { defineTicketMessages } from "./ticket-messages";
import { defineTickets } from "./tickets";
import { defineTransactions } from "./transactions";
import { getApplicationServerKey } from "./web-push";

/** The kinds of refusal that all services share, in this service's own words. */
const ERROR_TYPES: Record<string, string> = { not_found: "notFound" };

/**
 * A type without an entry in ERROR_TYPES passes through as it is: "not_found" becomes "notFound",
 * while "forbidden" stays "forbidden".
 */
const describe = ({ type, message, data }: ServiceError): Fields => ({
  error: { type: ERROR_TYPES[type] ?? type, message, details: data },
});

/** Tickets and everything around them. */
export const createFernholtService = (backend: Backend) =>
  createService(backend, describe, (service) => {
    function findLicense(c: SandboxContext) {
      // Comes before the id is compared, so a caller without an agent gets 401 or 403 and not a
      // 404.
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
      // ID is taken out so that a request can't replace it. Settings are merged one level deep: {
      // a: 1, b: 2 } changed by { b: 3 } becomes { a: 1, b: 3 }. When settings is no object, the
      // spread of false adds nothing and the old settings remain.
      const { ID: _, settings, ...changes } = await readJson(c);
      Object.assign(license, changes, { settings: { ...license.settings, ...(isFields(settings) && settings) } });
      backend.helpDeskEvents.emit("recordChanged", { target: "licenses", action: "update", record: touch(license) });
      return answer(c, license);
    });

    service.get("/v1/applicationSettings", (c) => {
      requireAgent(backend, c);
      const { detectedLanguages } = backend.workspace.helpDesk.license;
      const settings: ApplicationSettings = {
        detectedLanguages,
        webpushSubscriptions: { applicationServerKey: getApplicationServerKey() },
      };
      return answer(c, settings);
    });

    defineEmailSettings(service, backend);
    definePushSubscriptions(service, backend);
    defineTickets(service, backend);
    defineTicketMessages(service, backend);
    defineTransactions(service, backend);
    defineRecords(service, backend);
  });
