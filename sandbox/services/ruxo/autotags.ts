/*
 * Keeps which tags belong to which canned response, in a map from the response's id to its
 * configuration. The calls stand in a table by name, and the loop at the end turns each entry into
 * a POST route that checks the account, reads the body and answers with what the call returns.
 * Adding an entry to the table is thus enough to add a route.
 */
import type { Backend } from "../../backend";
import { type Fields, getOptionalText, getText, getTexts } from "../../fields";
import { notFound } from "../../service-error";
import { answer, readJson, requireAccount, type SandboxContext, type Service } from "../service";

/**
 * Gets the parsed body and returns the answer, or throws a service error.
 */
type Call = (body: Fields) => unknown;

/** The tags that a chat gets when a canned response is used in it. */
export function defineAutotags(service: Service, backend: Backend): void {
  const getConfigs = () => backend.workspace.autotags;

  // Replaces the whole configuration under its `canned_id`; tags are not merged with earlier ones.
  // Adding and setting are therefore the same operation.
  function set(body: Fields) {
    const config = {
      canned_id: getText(body, "canned_id"),
      tags: getTexts(body, "tags"),
      group_id: getOptionalText(body, "group_id"),
    };
    getConfigs().set(config.canned_id, config);
    return config;
  }

  const calls: Record<string, Call> = {
    "list-configs": () => Object.fromEntries(getConfigs()),
    "get-config"(body) {
      const config = getConfigs().get(getText(body, "canned_id"));
      if (!config) throw notFound("Configuration");
      return config;
    },
    "add-config": set,
    "set-config": set,
    "delete-config": (body) => ({ deleted: getConfigs().delete(getText(body, "canned_id")) }),
    /** Proposes tags for the responses that have none yet: those that their text or their shortcuts name. */
    "create-initial-config"(body) {
      const groupId = getOptionalText(body, "group_id");
      const { cannedResponses, tags } = backend.workspace;
      for (const { id, text, tags: shortcuts, group_id } of cannedResponses) {
        const canned_id = String(id);
        // A response that has a configuration keeps it, so repeated calls don't undo somebody's
        // changes. Without a `group_id` in the request, responses of all groups are looked at.
        if (getConfigs().has(canned_id) || (groupId && groupId !== String(group_id))) continue;
        const words = `${text} ${shortcuts.join(" ")}`.toLowerCase();
        // Compares in lower case but keeps the tag's own spelling: the text "Your refund is on its
        // way" proposes the tag "Refund".
        const proposed = tags.map(({ name }) => name).filter((name) => words.includes(name.toLowerCase()));
        // A response without a match gets no entry, so a later call looks at it again, for
        // instance after new tags were added.
        if (proposed.length) set({ canned_id, tags: proposed, group_id: String(group_id) });
      }
      return Object.fromEntries(getConfigs());
    },
    /** Drops what belongs to canned responses that are gone. */
    "cleanup-configs"() {
      // The map's keys are texts, so the ids are turned into texts before they are compared.
      const known = new Set(backend.workspace.cannedResponses.map(({ id }) => String(id)));
      const stale = [...getConfigs().keys()].filter((id) => !known.has(id));
      for (const id of stale) getConfigs().delete(id);
      return { deleted: stale };
    },
    "delete-tag"(body) {
      const name = getText(body, "tag_name");
      const groupId = getOptionalText(body, "group_id");
      for (const config of getConfigs().values()) {
        // A configuration that loses its last tag stays in the map with an empty list, and so
        // still counts as present for `create-initial-config`.
        if (!groupId || config.group_id === groupId) config.tags = config.tags.filter((tag) => tag !== name);
      }
    },
  };

  for (const [name, call] of Object.entries(calls)) {
    service.post(`/nlp-gateway/v3/autotags/${name}`, async (c: SandboxContext) => {
      requireAccount(backend, c);
      return answer(c, call(await readJson(c)));
    });
  }
}
