/*
 * Reads and updates properties, grouped by namespace, for the whole license and for single teams.
 * Both lists pass through `select`, and both updates merge what was sent into what is stored
 * through `mergeProperties`. Updating a team's properties takes a chat admin; updating the
 * license's takes one only for certain properties.
 */
import { z } from "zod";
import type { NamespacedProperties } from "@/services/agent-chat/chat.types";
import type { GroupProperties, Properties } from "@/services/configuration/properties/properties.types";
import { IS_AUTO_ENRICHMENT_ENABLED } from "@/services/configuration/properties/property-names";
import { wire } from "../../core/endpoint";
import { integers } from "../../core/schemas";
import { configurationAction, requireChatAdmin } from "../../services/quintaro";
import { mergeProperties, namespacedProperties } from "../chats/properties";

const selection = z.object({ namespace: z.string().optional(), name_prefix: z.string().default("") });

/**
 * Filters on two levels: the namespace must match exactly, a property's name by its prefix. A
 * namespace without a matching property stays as an empty object: `{ chats: { a: 1 } }` with the
 * prefix `b` gives `{ chats: {} }`.
 */
const select = (properties: NamespacedProperties, { namespace, name_prefix }: z.output<typeof selection>) =>
  Object.fromEntries(
    Object.entries(properties)
      .filter(([name]) => !namespace || name === namespace)
      .map(([name, values = {}]) => [
        name,
        Object.fromEntries(Object.entries(values).filter(([key]) => key.startsWith(name_prefix))),
      ]),
  );

export const endpoints = [
  configurationAction("list_license_properties", {
    body: selection,
    response: wire<Properties>(),
    handle: ({ workspace, body }) => select(workspace.licenseProperties, body),
  }),

  configurationAction("update_license_properties", {
    body: z.object({ properties: namespacedProperties }),
    handle(context) {
      const { workspace, body } = context;
      const { core, chats } = body.properties;
      // The right needed depends on the body, so it's checked here and not through `authorize`.
      // The check has to come before the merge, or a refused call would still change the
      // properties.
      if (core || chats || Object.values(body.properties).some((values) => IS_AUTO_ENRICHMENT_ENABLED in values))
        requireChatAdmin(context);
      workspace.licenseProperties = mergeProperties(workspace.licenseProperties, body.properties);
    },
  }),

  configurationAction("list_groups_properties", {
    body: selection.extend({ group_ids: integers }),
    response: wire<GroupProperties[]>(),
    // Results follow the order of the workspace's teams, not that of `group_ids`, and ids of
    // unknown teams are left out.
    handle: ({ workspace, body }) =>
      workspace.teams
        .filter(({ id }) => body.group_ids.includes(id))
        .map(({ id }) => ({ id, properties: select(workspace.teamProperties.get(id) ?? {}, body) })),
  }),

  configurationAction("update_group_properties", {
    authorize: requireChatAdmin,
    body: z.object({ group_id: z.int(), properties: namespacedProperties }),
    handle({ workspace: { teamProperties }, body: { group_id, properties } }) {
      teamProperties.set(group_id, mergeProperties(teamProperties.get(group_id) ?? {}, properties));
    },
  }),
];
