/*
 * Keeps settings for the whole organization in a map from key to value. They can be listed,
 * written one at a time and deleted, by any caller that passes the account check.
 */
import type { Backend } from "../../backend";
import { invalid, notFound } from "../../service-error";
import { answer, readJson, requireAccount, type Service } from "../service";

/** Settings that hold for everybody in the organization. */
export function defineOrganizationSettings(service: Service, backend: Backend): void {
  const path = "/organization-configuration/v1/store";
  service.get(path, (c) => {
    requireAccount(backend, c);
    const settings = [...backend.workspace.organizationSettings].map(([key_id, value]) => ({ key_id, value }));
    return answer(c, { data: settings });
  });
  service.put(`${path}/:keyId`, async (c) => {
    requireAccount(backend, c);
    const { value } = await readJson(c);
    // Only a missing value is refused; null, false and 0 are stored as they are.
    if (value === undefined) throw invalid("`value` is required");
    backend.workspace.organizationSettings.set(c.req.param("keyId"), value);
    return c.text("OK");
  });
  service.delete(`${path}/:keyId`, (c) => {
    requireAccount(backend, c);
    // `delete` returns false for a key that isn't there, which makes a second delete of the same
    // key a "not found".
    if (!backend.workspace.organizationSettings.delete(c.req.param("keyId"))) throw notFound("Setting");
    return c.text("OK");
  });
}
