/*
 * Stores settings by key and by the person who made them. Reading gives people their own entries
 * together with those that others share; writing replaces the caller's own entry and leaves those
 * of others alone.
 */
import deployment from "@/foundation/config/deployment.json";
import type { Backend } from "../../backend";
import { getOptionalFlag } from "../../fields";
import { invalid } from "../../service-error";
import { answer, readJson, requireAccount, type Service } from "../service";

/**
 * Counted in characters of the value's JSON, so the text "abc" counts as 5 with its quotes.
 */
const MAX_VALUE_SIZE = 100_000;

/** Settings that follow people from device to device, and those they share with their team. */
export function defineUserConfiguration(service: Service, backend: Backend): void {
  const path = "/user-app-configuration/v1/store";

  service.get(path, (c) => {
    const { account_id } = requireAccount(backend, c);
    // The same key can come up twice, once as the caller's own entry and once shared by somebody
    // else; `creator_id` tells them apart. An id "staging-theme" gets the name "theme".
    const values = backend.workspace.userConfiguration
      .filter(({ creatorId, isShared }) => isShared || creatorId === account_id)
      .map(({ keyId, value, creatorId }) => ({
        key_id: keyId,
        // The page puts the environment in front of a name to make its id.
        key_name: keyId.replace(/^(labs|staging|production)-/, ""),
        value_type: typeof value === "boolean" ? "boolean" : "json",
        value,
        creator_id: creatorId,
      }));
    return answer(c, { data: [{ client_id: deployment.config.auth.clientId, values }] });
  });

  service.put(`${path}/:keyId`, async (c) => {
    const { account_id: creatorId } = requireAccount(backend, c);
    const keyId = c.req.param("keyId");
    const body = await readJson(c);
    if (body.value === undefined) throw invalid("`value` is required");
    if (JSON.stringify(body.value).length > MAX_VALUE_SIZE) throw invalid("`value` is too large");
    const { workspace } = backend;
    // An entry is dropped only if both key and creator match, so each person has at most one per
    // key. Sharing is not carried over: a write without `shared` makes the entry private again.
    workspace.userConfiguration = [
      ...workspace.userConfiguration.filter((entry) => entry.keyId !== keyId || entry.creatorId !== creatorId),
      { keyId, value: body.value, creatorId, isShared: getOptionalFlag(body, "shared") ?? false },
    ];
    return c.text("OK");
  });
}
