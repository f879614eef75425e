/*
 * Changes the properties of chats and threads and the tags of threads. The thread actions go
 * through `find`, which checks access and prepares both the ids that go into the push and the
 * `about` that addresses it. They change the stored thread first and then send a push with just
 * the difference. The chat's own properties change without a push.
 */
import { type Fields, getObject, getText, getTexts } from "../../../fields";
import { dropProperties, mergeProperties, readProperties } from "../../../workspace/chats/properties";
import type { State } from "../../../workspace/state";
import type { Actions, Caller } from "../actions";
import { findChat, findThread } from "./find-chat";

/** What is noted about chats and their threads. */
export function createPropertyActions(state: State): Actions {
  function find(body: Fields, caller: Caller) {
    const chat = findChat(state.workspace, body, caller);
    const thread = findThread(chat, getText(body, "thread_id"));
    const ids = { chat_id: chat.id, thread_id: thread.id };
    // `about` ties the push to the chat and to the request that caused it.
    return { thread, ids, about: { chatId: chat.id, cause: caller.cause } };
  }

  return {
    update_chat_properties(body, caller) {
      // Here the request names the chat in `id`, not in `chat_id` as in the thread actions.
      const chat = findChat(state.workspace, body, caller, "id");
      chat.properties = mergeProperties(chat.properties, readProperties(body));
    },
    update_thread_properties(body, caller) {
      const { thread, ids, about } = find(body, caller);
      const properties = readProperties(body);
      thread.properties = mergeProperties(thread.properties, properties);
      state.pushes.send("thread_properties_updated", { ...ids, properties }, about);
    },
    delete_thread_properties(body, caller) {
      const { thread, ids, about } = find(body, caller);
      const names = getObject(body, "properties");
      // Turns the body into lists of names by namespace, so `{ a: ["x", "y"] }` drops `x` and `y`
      // from `a`.
      const properties = Object.fromEntries(
        Object.keys(names).map((namespace) => [namespace, getTexts(names, namespace)]),
      );
      thread.properties = dropProperties(thread.properties, properties);
      state.pushes.send("thread_properties_deleted", { ...ids, properties }, about);
    },
    tag_thread(body, caller) {
      const { thread, ids, about } = find(body, caller);
      const tag = getText(body, "tag");
      // A tag that is already there is no error, but it is neither added twice nor announced
      // again.
      if (thread.tags.includes(tag)) return;
      thread.tags = [...thread.tags, tag];
      state.pushes.send("thread_tagged", { ...ids, tag }, about);
    },
    untag_thread(body, caller) {
      const { thread, ids, about } = find(body, caller);
      const tag = getText(body, "tag");
      // Removing a tag that isn't there ends quietly, without a push.
      if (!thread.tags.includes(tag)) return;
      thread.tags = thread.tags.filter((other) => other !== tag);
      state.pushes.send("thread_untagged", { ...ids, tag }, about);
    },
  };
}
