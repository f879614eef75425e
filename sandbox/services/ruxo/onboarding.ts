/*
 * Serves the workspace's set-up state: the older products, read only, and the two records
 * "progress" and "configuration", which can be read and changed. Both records share one pair of
 * handlers.
 */
import type { Backend } from "../../backend";
import { answer, readJson, requireAccount, type Service } from "../service";

/** How far the workspace has come in its set-up. */
export function defineOnboarding(service: Service, backend: Backend): void {
  service.get("/ruxa-onboarding/api/legacy-products", (c) => {
    requireAccount(backend, c);
    const { onboarding, organization } = backend.workspace;
    return answer(c, onboarding.legacyProducts ?? { legacy_products: [], created_at: organization.created_at });
  });
  for (const record of ["progress", "configuration"] as const) {
    const path = `/ruxa-onboarding/api/${record}`;
    service.get(path, (c) => {
      requireAccount(backend, c);
      return answer(c, backend.workspace.onboarding[record]);
    });
    service.post(path, async (c) => {
      requireAccount(backend, c);
      const { onboarding } = backend.workspace;
      // Merges at the top level: fields that the request leaves out stay, but a nested object is
      // replaced whole.
      onboarding[record] = { ...onboarding[record], ...(await readJson(c)) };
      return answer(c, onboarding[record]);
    });
  }
}
