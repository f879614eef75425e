/*
 * Serves the organization's key-value settings and the feature flags from the workspace. A value
 * is stored as whatever JSON was sent, with no schema per key, so code that reads one, such as
 * `inSummaryLanguage`, has to check its shape itself.
 */
import { z } from "zod";
import type { OrganizationSettings } from "@/services/user-configuration/organization-settings.instance";
import { wire } from "../../core/endpoint";
import { notFound } from "../../core/service-error";
import { ruxoApi } from "../../services/ruxo";

const PATH = "/organization-configuration/v1/store";

export const endpoints = [
  ruxoApi.get(PATH, {
    response: wire<OrganizationSettings>(),
    handle: ({ workspace }) => ({
      data: [...workspace.organizationSettings].map(([key_id, value]) => ({ key_id, value })),
    }),
  }),

  ruxoApi.put(`${PATH}/:keyId`, {
    body: z.object({ value: z.json() }),
    handle({ workspace, params, body, c }) {
      workspace.organizationSettings.set(params.keyId, body.value);
      return c.text("OK");
    },
  }),

  ruxoApi.delete(`${PATH}/:keyId`, {
    handle({ workspace, params, c }) {
      // `Map.delete` returns false for an unknown key, so deleting a setting twice gives "not
      // found" the second time.
      if (!workspace.organizationSettings.delete(params.keyId)) throw notFound("Setting");
      return c.text("OK");
    },
  }),

  ruxoApi.get("/feature-control/v1/features/zidevaz", {
    response: wire<{ feature_flags: { name: string; value: unknown }[] }>(),
    handle: ({ workspace }) => ({
      feature_flags: Object.entries(workspace.featureFlags).map(([name, value]) => ({ name, value })),
    }),
  }),
];
