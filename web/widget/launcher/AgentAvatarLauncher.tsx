/*
 * Shows the agent's picture if quintaro is the default widget, the agent has a picture and no load
 * has failed; otherwise the icon. A failure is kept as a flag in the minimized view, which the
 * selector reads, so the next render turns to the icon.
 */
import { useId } from "react";
import { Avatar } from "../elements/Avatar";
import { staticInteractionProps } from "../elements/static-interaction-props";
import { getCurrentAgent, isSmallBubble } from "../store/conditions";
import { quintaroChatId } from "../store/ids";
import { useLocalize, useWidgetSelector, useWidgetStore } from "../store/store-context";
import { LauncherIcon } from "./LauncherIcon";
import { updateMinimizedView } from "./minimized-state";

/** The current agent's avatar, filling its parent. Without one, the launcher's icon. */
export function AgentAvatarLauncher() {
  const store = useWidgetStore();
  const localize = useLocalize();
  const id = useId();
  const { agent, canShowAvatar, isSmall } = useWidgetSelector(() => ({
    agent: getCurrentAgent(store, quintaroChatId),
    canShowAvatar:
      store.getApplicationState("defaultWidget") === "quintaro" && !store.getView("minimized")?.showAvatarFallback,
    isSmall: isSmallBubble(store),
  }));
  if (!canShowAvatar || !agent?.avatar) return <LauncherIcon small={isSmall} mobileBubble={isSmall} />;

  function fallBackToIcon(): void {
    // In the host page the picture is an element made from markup, so it is removed by a method
    // call sent there. The flag alone would only change what is rendered here.
    store.emit("call-element-method", [`#${id}`, "remove"]);
    updateMinimizedView(store, { showAvatarFallback: true });
  }
  // The preserve key contains the picture's URL, so another picture gets another key.
  const imgProps = { id, "data-qtro-preserve": `minimized-avatar-${agent.avatar}`, onError: fallBackToIcon };
  return (
    <Avatar
      size="100%"
      fontSize="24px"
      imgUrl={agent.avatar}
      imgAlt={localize("current_agent_avatar")}
      text={agent.name ?? undefined}
      imgProps={staticInteractionProps(imgProps, "minimized-avatar")}
    />
  );
}
