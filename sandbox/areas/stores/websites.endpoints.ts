/*
 * Serves the websites of the workspace: the list, a single one, the technologies found on a
 * hostname, and those where the widget is not connected. The handlers only read
 * workspace.websites, and the lists come as a single page with empty metadata.
 */
import { z } from "zod";
import {
  type Website,
  WebsiteStatus,
  type WebsitesPage,
  type WebsiteTechnologies,
} from "@/services/websites/websites.types";
import { wire } from "../../core/endpoint";
import { found } from "../../core/service-error";
import { ruxoApi } from "../../services/ruxo";

const isConnected = ({ status }: Website) => status === WebsiteStatus.CONNECTED;

export const endpoints = [
  ruxoApi.get("/websites/v1/websites", {
    query: z.object({ external_account_id: z.string().optional() }),
    response: wire<WebsitesPage>(),
    // Without an account the whole list is returned. With one, a website must have its widget
    // installed through that account, so the sample's blog, which has no installation, drops out.
    handle({ workspace, query: { external_account_id: account } }) {
      const results = workspace.websites.filter(
        (website) => !account || website.widget_installation?.eam_uuid === account,
      );
      return { websites: { results, metadata: {} } };
    },
  }),

  ruxoApi.get("/websites/v1/websites/:id", {
    response: wire<Website>(),
    handle: ({ workspace, params }) =>
      found(
        workspace.websites.find(({ uuid }) => uuid === params.id),
        "Website",
      ),
  }),

  ruxoApi.get("/websites/v1/technology", {
    query: z.object({ hostname: z.string() }),
    response: wire<WebsiteTechnologies>(),
    // An unknown hostname and a website without technologies both give an empty list, not an
    // error.
    handle: ({ workspace, query }) => ({
      technologies: workspace.websites.find(({ hostname }) => hostname === query.hostname)?.technologies ?? [],
    }),
  }),

  ruxoApi.get("/websites/v1/inactive-websites", {
    response: wire<WebsitesPage & { channel: { active: boolean } }>(),
    // One connected website is enough to make the channel active. In the sample two are connected,
    // so it is active and the blog alone is listed.
    handle: ({ workspace: { websites } }) => ({
      channel: { active: websites.some(isConnected) },
      websites: { results: websites.filter((website) => !isConnected(website)), metadata: {} },
    }),
  }),
];
