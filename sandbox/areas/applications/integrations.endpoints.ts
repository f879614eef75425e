/*
 * Serves the directory of integrations, its waitlist and sales requests, and a logo for each
 * listing. The listings live in the workspace, and their logo URLs point back to the logo route
 * here. A logo comes from an SVG file when there is one for the slug and is drawn otherwise.
 */
import type { IntegrationListing } from "@/services/applications/integrations.instance";
import { createPublicApi, wire } from "../../core/endpoint";
import { describeError } from "../../core/service";
import { found } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { applicationsApi } from "../../services/applications";
import { LOGOS_PATH } from "./integrations.state";

const PATH = "/v2/products/zidevaz/integrations";
/**
 * Maps each path, such as "./logos/slack.svg", to the text of the file. The lookup in drawLogo has
 * to build exactly such a path.
 */
const LOGOS = import.meta.glob<string>("./logos/*.svg", { query: "?raw", import: "default", eager: true });
const COLORS = ["#15803d", "#1d4ed8", "#b45309", "#7e22ce", "#be123c", "#0e7490"];

const findListing = ({ integrations }: Workspace, slug: string): IntegrationListing =>
  found(
    integrations.find((listing) => listing.slug === slug),
    "Integration",
  );

/** Without a logo, the initial on a tile. */
function drawLogo(workspace: Workspace, slug: string): string {
  const logo = LOGOS[`./logos/${slug}.svg`];
  if (logo) return logo;
  const listing = findListing(workspace, slug);
  // The colour follows the listing's place in the directory: index 7 gives 7 % 6 = 1, the second
  // colour. Reordering the entries therefore changes the tiles.
  const color = COLORS[workspace.integrations.indexOf(listing) % COLORS.length];
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 40"><rect width="40" height="40" rx="8" fill="${color}"/><text x="20" y="27" text-anchor="middle" font-family="system-ui,sans-serif" font-size="20" font-weight="600" fill="#fff">${listing.name.charAt(0)}</text></svg>`;
}

const logos = createPublicApi({ basePath: LOGOS_PATH, describeError, isUnobserved: true });

export const endpoints = [
  applicationsApi.get(PATH, {
    response: wire<IntegrationListing[]>(),
    handle: ({ workspace }) => workspace.integrations,
  }),

  applicationsApi.post(`${PATH}/:slug/waitlist`, {
    handle({ workspace, params }) {
      // Changes the listing in the workspace itself, so the next read of the directory shows it.
      findListing(workspace, params.slug).waitlisted = true;
    },
  }),

  applicationsApi.post(`${PATH}/:slug/contact-sales`, {
    // Keeps no record of the request; it just makes sure that the integration exists.
    handle({ workspace, params }) {
      findListing(workspace, params.slug);
    },
  }),

  logos.get("/:file", {
    handle: ({ workspace, params, c }) =>
      c.body(drawLogo(workspace, params.file.replace(/\.svg$/, "")), 200, { "Content-Type": "image/svg+xml" }),
  }),
];
