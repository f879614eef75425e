/*
 * Ties the life of one support chat to a component. An effect creates and starts the chat, and its
 * cleanup destroys it, so a changed script, account or group setting replaces it. Changes of the
 * other forwarded options go to the running chat as update commands.
 */
import { isEqual, pick } from "es-toolkit";
import { useEffect, useEffectEvent, useRef } from "react";
import { createSupportChat, HANDLER_NAMES, type SupportChatOptions } from "./support-chat";

/** Calls back when the value differs from that of the last render. */
function useOnChange<Value>(value: Value, onChange: (value: Value) => void): void {
  const last = useRef(value);
  useEffect(() => {
    if (isEqual(last.current, value)) return;
    last.current = value;
    onChange(value);
  });
}

/** Keeps the support chat in the page for as long as it is mounted. Renders nothing itself. */
export function SupportChatWidget(options: SupportChatOptions) {
  const { scriptUrl, organizationId, license, group, chatBetweenGroups, visibility, sessionVariables } = options;
  const { customerName, customerEmail } = options;
  const chat = useRef<ReturnType<typeof createSupportChat>>(null);

  // Reads the latest options without being a dependency, so a chat created for a new group starts
  // with the current visibility, names and handlers.
  const create = useEffectEvent((widget: Partial<SupportChatOptions>) => createSupportChat({ ...options, ...widget }));
  useEffect(() => {
    const created = create({ scriptUrl, organizationId, license, group, chatBetweenGroups });
    chat.current = created;
    created.init();
    return created.destroy;
  }, [scriptUrl, organizationId, license, group, chatBetweenGroups]);

  useOnChange(visibility, (next) => chat.current?.updateVisibility(next));
  useOnChange(sessionVariables, (next) => chat.current?.updateSessionVariables(next));
  useOnChange({ customerName, customerEmail }, (next) => chat.current?.updateCustomerData(next));
  // pick makes a new object in each render, but isEqual compares the handlers one by one, by
  // identity.
  useOnChange(pick(options, HANDLER_NAMES), (next) => chat.current?.updateEventHandlers(next));
  return null;
}
