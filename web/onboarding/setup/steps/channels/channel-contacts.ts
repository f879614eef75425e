/*
 * Supplies the sample customer and message for each channel, keyed by the ids of the channel
 * options. It is a function, so the configuration behind the picture URLs is read at the call and
 * not on import.
 */
import { getSampleAvatar } from "../../preview/sample-avatars";

interface ChannelContact {
  contactName: string;
  message: string;
  avatarSrc: string;
}

/**
 * `avatar` is a picture's number, so 5 leads to `avatar-05.svg`.
 */
const contact = (contactName: string, message: string, avatar: number): ChannelContact => ({
  contactName,
  message,
  avatarSrc: getSampleAvatar(avatar),
});

/** Who writes on each channel in the preview. */
export const getChannelContacts = (): Record<string, ChannelContact> => ({
  quintaro: contact("Maya Chen", "Do you have this jacket in blue?", 12),
  email: contact("Oliver Grant", "Where can I find my invoice?", 5),
  whatsapp: contact("Lucía Romero", "Is the shop open on Sunday?", 10),
  messenger: contact("Noah Fischer", "Can I change my order?", 11),
  instagram: contact("Aisha Bello", "Love it! When is it back in stock?", 6),
  telegram: contact("Jonas Berg", "How long does the delivery take?", 9),
  sms: contact("Emma Novak", "Thanks, my parcel has arrived!", 1),
});
