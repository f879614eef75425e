/*
 * Serves the application's calls about websites: listing and adding them, setting up the widget's
 * script, detecting technologies and mailing the setup link. The handlers work on the website
 * objects in the workspace, so a change shows in the next read. Calls that change a website or
 * send mail first require a caller who may manage websites.
 */
import { z } from "zod";
import { WEBSITE_PATTERN } from "@/foundation/validation/links";
import {
  type InactiveWebsitesAnswer,
  type Website,
  WebsiteStatus,
  type WebsitesPage,
  type WebsiteTechnologies,
} from "@/services/websites/websites.types";
import { wire } from "../../core/endpoint";
import { invalid } from "../../core/service-error";
import { ruxoApi } from "../../services/ruxo";
import { sendEmail } from "../emails/emails";
import { createWidgetTag } from "./tag-manager";
import {
  addWebsite,
  describeSite,
  detectTechnologies,
  findWebsite,
  findWebsiteByHost,
  requireWebsiteManager,
} from "./websites";

const PAGE_SIZE = 25;

const isConnected = ({ status }: Website) => status === WebsiteStatus.CONNECTED;

/**
 * The platform selects which settings are valid: a status for Webflow, an account and a container
 * for the tag manager.
 */
const script = z.discriminatedUnion("platform", [
  z.object({
    platform: z.literal("webflow"),
    external_account_uuid: z.string(),
    settings: z.object({ status: z.enum(["active", "inactive"]) }),
  }),
  z.object({
    platform: z.literal("gtm"),
    external_account_uuid: z.string(),
    settings: z.object({ account_id: z.string(), container_id: z.string() }),
  }),
]);

export const endpoints = [
  ruxoApi.get("/websites/v1/websites", {
    query: z.object({ external_account_id: z.string().optional(), page_id: z.coerce.number().int().min(0).default(0) }),
    response: wire<WebsitesPage>(),
    handle({ workspace, query: { external_account_id: account, page_id: page } }) {
      // Without an account, or with an empty one, all websites are listed.
      const all = workspace.websites.filter((website) => !account || website.widget_installation?.eam_uuid === account);
      // Pages count from 0. With 60 websites, page 1 ends at 50 and holds entries 25 to 49,
      // between pages 0 and 2. Page 2 ends at 75, so it holds the last ten and has no next page.
      const end = (page + 1) * PAGE_SIZE;
      const metadata = {
        next_page_id: end < all.length ? String(page + 1) : null,
        previous_page_id: page > 0 ? String(page - 1) : null,
      };
      return { websites: { results: all.slice(end - PAGE_SIZE, end), metadata } };
    },
  }),

  ruxoApi.post("/websites/v1/websites", {
    authorize: requireWebsiteManager,
    body: z.object({
      hostname: z
        .string()
        .regex(WEBSITE_PATTERN)
        .regex(/^[^/]+$/)
        .toLowerCase(),
    }),
    response: wire<Website>(),
    // The host name is in lower case by now. Websites are compared by exact host name, so
    // Seeds.example and seeds.example would otherwise become two. The author is stored only if the
    // website is new.
    handle: ({ workspace, account, body }) => addWebsite(workspace, body.hostname, account.account_id),
  }),

  ruxoApi.get("/websites/v1/websites/:id", {
    response: wire<Website>(),
    handle: ({ workspace, params }) => findWebsite(workspace, params.id),
  }),

  ruxoApi.post("/websites/v1/websites/:id/script", {
    authorize: requireWebsiteManager,
    body: script,
    handle({ workspace, params, body }) {
      const website = findWebsite(workspace, params.id);
      const installation = website.widget_installation;
      // The platform must have been connected first, and through this very account. A website
      // without an installation fails here too.
      if (installation?.platform !== body.platform || installation.eam_uuid !== body.external_account_uuid)
        throw invalid("The website is not connected through this account");
      if (body.platform === "gtm")
        return createWidgetTag(website, body.settings.account_id, body.settings.container_id);
      // Merging keeps the site id, by which publishing finds the website again; only the status
      // changes.
      installation.data = { ...installation.data, ...body.settings };
      installation.last_updated = new Date().toISOString();
    },
  }),

  ruxoApi.get("/websites/v1/technology", {
    query: z.object({ hostname: z.string() }),
    response: wire<WebsiteTechnologies>(),
    handle({ workspace, query: { hostname } }) {
      const website = findWebsiteByHost(workspace, hostname);
      // A known website answers with what is stored, even if that is an empty list. Detection from
      // the host name is only for unknown hosts.
      const technologies = website ? (website.technologies ?? []) : detectTechnologies(hostname);
      return { technologies: [...technologies, ...describeSite(hostname)] };
    },
  }),

  ruxoApi.get("/websites/v1/inactive-websites", {
    response: wire<WebsitesPage & InactiveWebsitesAnswer>(),
    // Everything that is not connected counts as inactive, including websites that never were. One
    // connected website is enough to make the channel active.
    handle: ({ workspace: { websites } }) => ({
      channel: { active: websites.some(isConnected) },
      websites: { results: websites.filter((website) => !isConnected(website)), metadata: {} },
    }),
  }),

  ruxoApi.post("/websites/v1/setup-link", {
    authorize: requireWebsiteManager,
    body: z.object({ emails: z.array(z.email()).min(1).max(10) }),
    handle({ workspace, account, body, c }) {
      // The leading slash replaces the path of this request, so the link opens the setup page on
      // the same origin.
      const link = new URL(`/setup/${workspace.organization.organization_id}`, c.req.url);
      for (const to of body.emails)
        sendEmail(workspace, {
          to,
          subject: `${account.name} asks you to install the website widget`,
          text: `The code and the instructions are at ${link}`,
        });
    },
  }),
];
