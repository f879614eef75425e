import type { Backend } from "../../backend";
import { answer, createService, describeError, readJson, requireAccount } from "../service";
import { defineUserConfiguration } from "./user-configuration";

export const createRuxoService = (backend: Backend) =>
  createService(backend, describeError, (service) => {
    service.get("/feature-control/v1/features/zidevaz", (c) => {
      requireAccount(backend, c);
      const flags = Object.entries(backend.workspace.featureFlags).map(([name, value]) => ({ name, value }));
      return answer(c, { feature_flags: flags });
    });

    defineUserConfiguration(service, backend);

    service.get("/ruxa-onboarding/api/legacy-products", (c) => {
      requireAccount(backend, c);
      return answer(c, { legacy_products: [], created_at: backend.workspace.organization.created_at });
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
        onboarding[record] = { ...onboarding[record], ...(await readJson(c)) };
        return answer(c, onboarding[record]);
      });
    }

    service.post("/nlp-gateway/v3/agents/list", (c) => {
      requireAccount(backend, c);
      return answer(c, backend.workspace.aiAgents);
    });
  });
