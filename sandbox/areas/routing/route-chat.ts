import type { MessagingRoutingChannel } from "@/services/channel-routing/channel-routing.types";
import {
  type AutoAccessConditions,
  HIDE_WIDGET_GROUP_ID,
  type TextMatchValue,
} from "@/services/configuration/auto-access/auto-access.types";
import { ChatsPropertyName } from "@/services/configuration/properties/property-names";
import type { Workspace } from "../../core/workspace";
import { Team } from "../team/sample";

interface WebsiteVisit {
  channel: "website-widget";
  /** The page that the visitor is on. */
  url: string;
  countryCode?: string;
}

interface ChannelMessage {
  channel: MessagingRoutingChannel;
  /** The id of the page, number, account or bot that the customer writes to. */
  assetId: string;
}

const normalize = (text: string) =>
  text
    .trim()
    .toLowerCase()
    .replace(/^(\w+:)?\/\//, "");

function matchesText(text: string, { value, exact_match }: TextMatchValue): boolean {
  const [actual, wanted] = [normalize(text), normalize(value)];
  return exact_match ? actual.replace(/\/$/, "") === wanted.replace(/\/$/, "") : actual.includes(wanted);
}

function matchesVisit({ url, domain, geolocation }: AutoAccessConditions, visit: WebsiteVisit): boolean {
  const hostname = URL.canParse(visit.url) ? new URL(visit.url).hostname : "";
  return (
    (url?.values.some((value) => matchesText(visit.url, value)) ?? true) &&
    (domain?.values.some((value) => matchesText(hostname, value)) ?? true) &&
    (geolocation?.values.some(({ country_code }) => country_code && country_code === visit.countryCode) ?? true)
  );
}

/**
 * Returns the id of the team that gets a new chat: that of the first matching rule, else the channel's fallback team.
 * A team that has been deleted is passed over. Null means that a rule hides the widget from this visitor.
 */
export function routeChat(workspace: Workspace, source: ChannelMessage): number;
export function routeChat(workspace: Workspace, source: WebsiteVisit): number | null;
export function routeChat(workspace: Workspace, source: WebsiteVisit | ChannelMessage): number | null {
  const firstExisting = (...ids: unknown[]) =>
    ids.map((id) => workspace.teams.find((team) => team.id === id)).find(Boolean)?.id ?? Team.General;

  if (source.channel !== "website-widget") {
    const { rules, fallbackTeamId } = workspace.channelRouting[source.channel];
    return firstExisting(rules.find(({ assetIds }) => assetIds.includes(source.assetId))?.teamId, fallbackTeamId);
  }
  const rule = workspace.websiteRules.find(({ conditions }) => matchesVisit(conditions, source));
  const teamId = rule && (rule.access.groups[0] ?? HIDE_WIDGET_GROUP_ID);
  if (teamId === HIDE_WIDGET_GROUP_ID) return null;
  return firstExisting(teamId, workspace.licenseProperties.chats?.[ChatsPropertyName.DEFAULT_GROUP_ID]);
}
