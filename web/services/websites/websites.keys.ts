import type { QueryKey } from "@tanstack/react-query";
import type { WebsitesFilter } from "./websites.types";

const WEBSITES = "websites";
const all = [WEBSITES, "websites"];

export const websitesKeys = {
  /** Every loaded page of the websites. */
  infinite: [...all, "infinite"],
  all,
  get: (pageId?: string, filter?: WebsitesFilter): QueryKey => [...all, "get", pageId || "0", filter],
  /** The prefix of every `getByUuid` key. */
  records: [...all, "getByUuid"],
  getByUuid: (uuid: string): QueryKey => [...all, "getByUuid", uuid],
  technology: (hostname: string): QueryKey => [WEBSITES, "technology", "get", hostname],
  create: [...all, "mutations", "create"],
  createScript: (websiteUuid: string) => [...all, "mutations", "createScript", websiteUuid],
  /** Used to check whether the widget is active on any website. */
  inactive: [WEBSITES, "inactive-websites", {}],
};
