/*
 * Puts the product service together from its groups of routes and adds two small ones of its own,
 * for feature flags and product updates. All groups get the same `service` and `backend`, so they
 * work on one workspace: what a chat with an agent records, for example, the decision log can
 * explain.
 */
import type { Backend } from "../../backend";
import { answer, createService, requireAccount } from "../service";
import { defineAiAgents } from "./ai-agents";
import { defineAutotags } from "./autotags";
import { defineAvatarGenerator } from "./avatar-generator";
import { defineCustomerData } from "./customer-data";
import { defineDecisionLog } from "./decision-log";
import { describeRuxoError } from "./describe-error";
import { defineInternalAgents } from "./internal-agents";
import { defineLearnedSources } from "./learned-sources";
import { defineOnboarding } from "./onboarding";
import { defineOrganizationSettings } from "./organization-settings";
import { defineUserConfiguration } from "./user-configuration";
import { defineWebsites } from "./websites";

/**
 * `describeRuxoError` picks the form of a failure by the first part of the path, so a new route's
 * prefix also decides what its errors look like.
 */
export const createRuxoService = (backend: Backend) =>
  createService(backend, describeRuxoError, (service) => {
    service.get("/feature-control/v1/features/zidevaz", (c) => {
      requireAccount(backend, c);
      // Turns the stored object into a list: `{ beta: true }` becomes `[{ name: "beta", value:
      // true }]`.
      const flags = Object.entries(backend.workspace.featureFlags).map(([name, value]) => ({ name, value }));
      return answer(c, { feature_flags: flags });
    });

    defineUserConfiguration(service, backend);

    defineOrganizationSettings(service, backend);
    defineOnboarding(service, backend);
    defineWebsites(service, backend);

    // This path begins with "v1", which has no case in `describeRuxoError`, so its failures take
    // the default form.
    service.get("/v1/product-updates", (c) => {
      requireAccount(backend, c);
      return answer(c, backend.workspace.productUpdates);
    });

    defineAiAgents(service, backend);
    defineInternalAgents(service, backend);
    defineDecisionLog(service, backend);
    defineLearnedSources(service, backend);
    defineAutotags(service, backend);
    defineAvatarGenerator(service, backend);
    defineCustomerData(service, backend);
  });
