import type { ChatEvent, RichMessageButton } from "../chat.types";

export interface RichMessagePostback {
  /** The button's id. */
  id: string;
  /** Whether it is pressed now. */
  toggled: boolean;
}

/** Returns the message with one of its buttons toggled on or off. */
export function pressRichMessageButton(event: ChatEvent, { id, toggled }: RichMessagePostback, userId: string) {
  if (event.type !== "rich_message") return event;
  const press = (button: RichMessageButton): RichMessageButton => {
    if (button.postback_id !== id) return button;
    const others = (button.user_ids ?? []).filter((other) => other !== userId);
    return { ...button, user_ids: toggled ? [...others, userId] : others };
  };
  const elements = event.elements.map((element) => ({ ...element, buttons: element.buttons?.map(press) }));
  return { ...event, elements };
}
