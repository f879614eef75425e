/*
 * Renders the two invitations that can appear above the launcher: a bot's greeting and a contact
 * card with optional WhatsApp and Messenger buttons. Both go through one shared frame, which takes
 * the name of its store entry and uses it to read state, patch it and decide the bot's special
 * cases. Pressing the card opens the widget, while the close button plays the exit first.
 */
import type { ReactNode } from "react";
import { Avatar } from "../../elements/Avatar";
import { LiveAnnouncer } from "../../elements/LiveAnnouncer";
import { Column, Row, Text } from "../../elements/layout";
import type { PopupTransitionState } from "../../store/application.types";
import { getEnabledProperties, getFeature } from "../../store/conditions";
import type { ScreenPosition } from "../../store/config.types";
import {
  useApplicationState,
  useIsPreview,
  useLocalize,
  useWidgetSelector,
  useWidgetStore,
} from "../../store/store-context";
import { WidgetMessageBubble } from "../../text/WidgetMessageBubble";
import { updatePopup } from "../minimized-state";
import { maximizeWidget } from "../visibility";
import { MessengerContactButton, WhatsAppContactButton } from "./ContactButtons";
import { closePopup, Popup, useFrameRoom } from "./Popup";

const WIDTH = 300;
const FRAME_WIDTH = 340;

interface InvitationProps {
  screenPosition: ScreenPosition;
  transitionState?: PopupTransitionState;
}

interface InvitationFrameProps extends InvitationProps {
  name: "contactInvitation" | "mirroweGreeting";
  announcement: string;
  children: ReactNode;
}

function Invitation({ name, announcement, children, ...props }: InvitationFrameProps) {
  const store = useWidgetStore();
  const localize = useLocalize();
  const isPreview = useIsPreview();
  // Set once the entrance has finished. A card that mounts again later then appears without the
  // animation, and the change of value also repeats the request for frame room.
  const { hasSeen } = useApplicationState(name);
  const isBot = name === "mirroweGreeting";
  useFrameRoom(FRAME_WIDTH, undefined, hasSeen);

  function open() {
    // The view is chosen before the widget opens, so the bot's greeting leads straight to the
    // chat. The contact invitation leaves the current view alone.
    if (isBot && store.getCurrentView() !== "Chat") store.setCurrentView("Chat");
    maximizeWidget(store);
    // Goes straight to "hidden", without the "closed" phase that closePopup uses for the exit
    // animation. In a preview the entry stays as it was.
    if (!isPreview) updatePopup(store, name, { hidden: true, transitionState: "hidden", hasSeen: isBot || undefined });
  }

  // The bot's text is cleared only in the final patch, after the exit time. Clearing it at once
  // would unmount the greeting in the middle of its animation, because the launcher renders it
  // only while it has text.
  return (
    <Popup
      {...props}
      name={name}
      width={WIDTH}
      hasEntrance={!hasSeen}
      closeLabel={localize("hide_invitation")}
      onPress={open}
      onEntered={() => updatePopup(store, name, { hasSeen: true })}
      onClose={() => closePopup(store, name, { hidden: true }, isBot ? { text: null } : {})}
    >
      {children}
      <LiveAnnouncer message={announcement} />
    </Popup>
  );
}

export function BotGreeting({ text, ...props }: InvitationProps & { text: string }) {
  return (
    <Invitation {...props} name="mirroweGreeting" announcement={text}>
      <WidgetMessageBubble text={text} withoutBackground />
    </Invitation>
  );
}

export function ContactInvitation(props: InvitationProps) {
  const localize = useLocalize();
  const { forms, whatsapp, messenger } = useWidgetSelector((store) => ({
    forms: getFeature(store, "forms")?.properties,
    whatsapp: getEnabledProperties(store, "whatsapp"),
    messenger: getEnabledProperties(store, "messenger"),
  }));
  // Joining turns undefined parts into empty strings, so a missing message or channel adds nothing
  // but a space to what is announced.
  const announcement = [
    forms?.message,
    whatsapp && localize("contact_us_on_whatsapp"),
    messenger && localize("contact_us_on_messenger"),
  ].join(" ");
  return (
    <Invitation {...props} name="contactInvitation" announcement={announcement}>
      <Row verticalAlign="center" gap={10}>
        <Avatar
          imgUrl={forms?.agent.avatarUrl}
          text={forms?.agent.name}
          imgAlt={localize("current_agent_avatar")}
          size={40}
        />
        <Text textWrap>{forms?.message}</Text>
      </Row>
      {(whatsapp || messenger) && (
        <Column gap={6}>
          {whatsapp && <WhatsAppContactButton {...whatsapp} showChevron />}
          {messenger && <MessengerContactButton {...messenger} showChevron />}
        </Column>
      )}
    </Invitation>
  );
}
