/*
 * Serves two small settings pages, for ticket rules and e-mail templates, together with the
 * endpoints that their forms call. Both pages get the same script, and the application name passed
 * to the renderer selects the list and form to show. Rules go through the shared record endpoints,
 * while templates are read from the workspace and can be changed here but not added or deleted.
 */
import { z } from "zod";
import { createPublicApi, wire } from "../../../core/endpoint";
import { nonBlank } from "../../../core/schemas";
import { describeError } from "../../../core/service";
import { found } from "../../../core/service-error";
import { renderHostedApp } from "../../../pages/render-hosted-app";
import { fernholtApi, requireHelpDeskAdmin } from "../../../services/fernholt";
import type { EmailTemplate } from "../email/templates";
import { createEndpoint, deleteEndpoint, updateEndpoint } from "../records/record-endpoints";
import script from "./hosted.js?raw";

/** Declares the page of an application that the settings show in a frame. */
const hostedPage = (application: "ticket-rules" | "email-templates", title: string) =>
  createPublicApi({ basePath: `/outside/${application}`, describeError, isUnobserved: true }).get(["/", "/*"], {
    handle: ({ c }) => c.html(renderHostedApp({ application, title, script })),
  });

/**
 * Only the name must be filled in; the condition and the tag may be left empty, but both have to
 * be sent.
 */
const ruleFields = z.object({ name: nonBlank, subjectContains: z.string(), tagID: z.string() });

export const endpoints = [
  hostedPage("ticket-rules", "Ticket rules"),
  createEndpoint("rules", { body: ruleFields, create: ({ body }) => body }),
  updateEndpoint("rules", { body: ruleFields }),
  deleteEndpoint("rules"),

  hostedPage("email-templates", "Email templates"),
  fernholtApi.get("/v1/emailTemplates", {
    authorize: requireHelpDeskAdmin,
    response: wire<EmailTemplate[]>(),
    handle: ({ workspace }) => workspace.emailTemplates,
  }),
  fernholtApi.patch("/v1/emailTemplates/:id", {
    authorize: requireHelpDeskAdmin,
    body: z.object({ subject: nonBlank, text: z.string() }),
    response: wire<EmailTemplate>(),
    handle({ workspace, params, body }) {
      const template = workspace.emailTemplates.find(({ ID }) => ID === params.id);
      // Changes the stored template in place, so the next GET returns the new subject and text.
      return Object.assign(found(template, "Template"), body);
    },
  }),
];
