/*
 * Serves the workspace's one license and its settings, mails instructions for forwarding to the
 * inbox address, and tells clients the language names and the web push key. The license is a
 * single object in the help desk's state, which lookups check against the id in the path. Changing
 * it and sending instructions need an admin; the read endpoints declare no such check.
 */
import { z } from "zod";
import type { ApplicationSettings, FernholtLicense } from "@/services/fernholt/help-desk.types";
import { wire } from "../../core/endpoint";
import { emailAddress } from "../../core/schemas";
import { notFound } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { fernholtApi, requireHelpDeskAdmin } from "../../services/fernholt";
import { getInboxAddress } from "./email/forwarding";
import { sendTemplate } from "./email/templates";
import { updateRecord } from "./records/records";
import { getApplicationServerKey } from "./web-push/web-push";

const LANGUAGE_NAMES = {
  nl: "Dutch",
  en: "English",
  fr: "French",
  de: "German",
  it: "Italian",
  pl: "Polish",
  pt: "Portuguese",
  es: "Spanish",
  sv: "Swedish",
};

/**
 * Unknown keys are refused at the top level, but pass within settings, where only the listed ones
 * have their types checked. Both levels are partial, so a patch can hold a single setting, such as
 * purgeSpamAfterDays: 7.
 */
const licenseChanges = z
  .strictObject({
    defaultTeamID: z.string(),
    flags: z.record(z.string(), z.boolean()),
    settings: z
      .looseObject({
        defaultMailboxSuffix: z.string(),
        defaultMailboxDescription: z.string(),
        autoassignmentManagedByAgents: z.boolean(),
        purgeTrashAfterDays: z.int(),
        purgeSpamAfterDays: z.int(),
        featureToggleTagSuggestions: z.boolean(),
        canSendPrivateMsgAsViewer: z.boolean(),
        invertColorsInDarkMode: z.boolean(),
        maxSharedViews: z.int().nullable(),
        maxPrivateViews: z.int().nullable(),
        googleForwarding: z.object({ ticketID: z.string(), link: z.string() }).nullable(),
      })
      .partial(),
  })
  .partial();

/**
 * The path parameter is a string, so the license's ID is converted before the comparison: 42
 * matches "42". Any other id is not found, although there is just one license to return.
 */
function findLicense({ helpDesk: { license } }: Workspace, id: string): FernholtLicense {
  if (String(license.ID) !== id) throw notFound("License");
  return license;
}

export const endpoints = [
  fernholtApi.get("/v1/licenses", {
    response: wire<FernholtLicense[]>(),
    handle: ({ workspace }) => [workspace.helpDesk.license],
  }),

  fernholtApi.get("/v1/licenses/:id", {
    response: wire<FernholtLicense>(),
    handle: ({ workspace, params }) => findLicense(workspace, params.id),
  }),

  fernholtApi.patch("/v1/licenses/:id", {
    authorize: requireHelpDeskAdmin,
    body: licenseChanges,
    response: wire<FernholtLicense>(),
    handle: ({ backend, workspace, params, body }) =>
      updateRecord(backend, "licenses", findLicense(workspace, params.id), body),
  }),

  fernholtApi.put("/v1/licenses/:id/forwardingInstructions", {
    authorize: requireHelpDeskAdmin,
    body: z.object({ email: emailAddress }),
    handle({ workspace, params, body }) {
      // Called for its check alone: a wrong license id throws before anything is mailed.
      findLicense(workspace, params.id);
      sendTemplate(workspace, "forwarding-instructions", body.email, { address: getInboxAddress(workspace.helpDesk) });
    },
  }),

  fernholtApi.get("/v1/applicationSettings", {
    response: wire<ApplicationSettings>(),
    handle: () => ({
      detectedLanguages: LANGUAGE_NAMES,
      webpushSubscriptions: { applicationServerKey: getApplicationServerKey() },
    }),
  }),
];
