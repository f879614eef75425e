/*
 * Keeps the list of tags that chats can be marked with, and the teams each tag belongs to. Tags
 * have no id: `findTag` looks them up by name, and threads hold just that name, so names must stay
 * unique. That is why creating refuses a name that is taken, and why deleting has to go through
 * the threads as well.
 */
import type { ChatTag } from "@/services/configuration/tags.types";
import { type Fields, getNumbers, getOptionalNumbers, getOptionalObject, getText } from "../../../fields";
import { invalid, notFound, ServiceError } from "../../../service-error";
import { getThreads } from "../../../workspace/chats/stored-chat";
import type { State } from "../../../workspace/state";
import type { Actions } from "../actions";

export function createTagActions(state: State): Actions {
  function findTag(body: Fields): ChatTag {
    const name = getText(body, "name");
    const tag = state.workspace.tags.find((candidate) => candidate.name === name);
    if (!tag) throw notFound("Tag");
    return tag;
  }

  return {
    /** Tags for everybody belong to every team's. */
    list_tags(body) {
      const teamIds = getOptionalNumbers(getOptionalObject(body, "filters") ?? {}, "group_ids");
      return state.workspace.tags.filter(
        ({ group_ids }) => !teamIds || group_ids.some((id) => id === 0 || teamIds.includes(id)),
      );
    },

    create_tag(body, { agent }) {
      // Trimmed before the comparison, so ` vip ` is refused when `vip` exists. Upper and lower
      // case do differ.
      const name = getText(body, "name").trim();
      if (!name) throw invalid("`name` must not be empty");
      const { tags } = state.workspace;
      if (tags.some((tag) => tag.name === name)) {
        throw new ServiceError("already_exists", "The tag exists already", { status: 422 });
      }
      tags.push({
        name,
        group_ids: getNumbers(body, "group_ids"),
        author_id: agent.id,
        created_at: new Date().toISOString(),
      });
    },

    update_tag(body) {
      // The new teams replace the old ones; the name can't be changed here.
      findTag(body).group_ids = getNumbers(body, "group_ids");
    },

    delete_tag(body) {
      const tag = findTag(body);
      const { workspace } = state;
      workspace.tags = workspace.tags.filter((other) => other !== tag);
      // Goes through the threads of all chats, since a name left behind there would point to no
      // tag.
      for (const thread of [...workspace.chats.values()].flatMap(getThreads)) {
        thread.tags = thread.tags.filter((name) => name !== tag.name);
      }
    },
  };
}
