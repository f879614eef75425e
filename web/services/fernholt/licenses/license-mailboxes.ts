/*
 * Tells whether a business has e-mail set up and builds the addresses of its mailboxes. It loads
 * nothing itself: callers pass in the license and the mailbox count.
 */
import type { FernholtLicense } from "../help-desk.types";
import { buildFernholtMailboxAddress } from "./build-fernholt-mailbox-address";

/** Whether the business's default mailbox has received any e-mail. */
export const isDefaultInboxUsed = ({ defaultInboxAddressUsed, defaultInboxUsed }: FernholtLicense["flags"]): boolean =>
  defaultInboxAddressUsed ?? defaultInboxUsed ?? false;

interface EmailSetUp {
  license: Pick<FernholtLicense, "flags" | "settings">;
  mailboxCount: number;
}

/**
 * One sign is enough, so a business without mailboxes still counts once its default inbox got mail
 * or has a non-empty description.
 */
export const hasEmailSetUp = ({ license, mailboxCount }: EmailSetUp): boolean =>
  mailboxCount > 0 || isDefaultInboxUsed(license.flags) || Boolean(license.settings.defaultMailboxDescription);

/**
 * License 12 with the name `returns` gives the local part `12-returns`; without a name, or with an
 * empty one, it is just `12`.
 */
export const licenseMailboxAddress = ({ licenseID, name }: { licenseID: number; name?: string }): string =>
  buildFernholtMailboxAddress(String(licenseID), name);

/**
 * The domain comes from the license's own settings here, not from the application's config.
 */
export const defaultInboxAddress = ({ ID, settings }: Pick<FernholtLicense, "ID" | "settings">): string =>
  `${ID}@${settings.defaultMailboxSuffix}`;
