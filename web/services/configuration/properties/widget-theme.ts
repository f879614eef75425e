import { unwrap } from "@/foundation/http/api-client";
import type { WebsiteLook } from "../../websites/websites.types";
import { ClientType, getClientId } from "./client-types";
import { propertiesClient } from "./properties.instance";
import { groupPropertiesQuery, patchGroupProperties } from "./properties.list-groups";

/** The widget of the general team is the one that websites show. */
const GROUP_ID = 0;
const NAME = "theme";

/** What the website widget looks like; undefined until somebody has chosen it. */
export async function ensureWidgetTheme(): Promise<WebsiteLook | undefined> {
  const namespace = getClientId(ClientType.CHAT_WIDGET);
  if (!namespace) return undefined;
  const { properties } = await groupPropertiesQuery.ensure({ group_id: GROUP_ID, namespace, name_prefix: NAME });
  return properties[namespace]?.[NAME] as WebsiteLook | undefined;
}

/** Does nothing in an environment without the website widget. */
export async function saveWidgetTheme(theme: WebsiteLook): Promise<void> {
  const namespace = getClientId(ClientType.CHAT_WIDGET);
  if (!namespace) return;
  const properties = { [namespace]: { [NAME]: theme } };
  await unwrap(propertiesClient().updateGroup({ group_id: GROUP_ID, properties }));
  patchGroupProperties([GROUP_ID], properties);
}
