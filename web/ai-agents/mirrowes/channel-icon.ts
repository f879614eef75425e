/*
 * Finds the icon for a channel's type, which the table and the status dialog show. A type without
 * an entry gets the generic `Channels` icon, so callers need no check of their own.
 */
import type { IconComponent } from "@/icons/icon-component";
import { Channels } from "@/icons/lib/Channels";
import { MessengerColored } from "@/icons/lib/MessengerColored";
import { QuintaroColored } from "@/icons/lib/QuintaroColored";
import { SlackColored } from "@/icons/lib/SlackColored";
import { TelegramColored } from "@/icons/lib/TelegramColored";
import { WhatsAppColored } from "@/icons/lib/WhatsAppColored";
import { LIVE_CHAT_CHANNEL } from "@/services/mirrowe/mirrowe.types";

/**
 * Keys are matched exactly, capitals included.
 */
const ICONS = new Map<string, IconComponent>([
  [LIVE_CHAT_CHANNEL, QuintaroColored],
  ["messenger", MessengerColored],
  ["slack", SlackColored],
  ["telegram", TelegramColored],
  ["whatsapp", WhatsAppColored],
]);

/** The icon of a channel's type. */
export const getChannelIcon = (type: string): IconComponent => ICONS.get(type) ?? Channels;
