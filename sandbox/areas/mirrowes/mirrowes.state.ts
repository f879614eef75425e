/*
 * Provides the bot builder's part of the workspace: its data types, the sample stories and the
 * owner's access. `createSample` supplies the data, empty for a new business, and `populate` then
 * works on a workspace that already has accounts. The sample covers stories with several channels,
 * with none, with a disabled one and with an older version number.
 */
import { AccountRole } from "@/services/accounts/account-roles";
import { Product } from "@/services/accounts/products/products";
import type { MirroweKnowledge, MirroweStory } from "@/services/mirrowe/mirrowe.types";
import { MIRROWE_TRIGGERS } from "@/services/mirrowe/triggers";
import { idFrom } from "../../core/ids";
import type { AreaState } from "../../core/workspace";
import { setRole } from "../accounts/accounts";

/** The bot builder also knows what starts a story. */
export interface StoredStory extends MirroweStory {
  /**
   * Holds the trigger's shortcut, the form the create route also accepts, not its key in
   * `MIRROWE_TRIGGERS`.
   */
  trigger: string;
}

interface MirrowesData {
  mirrowes: StoredStory[];
  mirroweKnowledge: MirroweKnowledge[];
}

/**
 * Merges the fields into the shared type, so other areas can use `workspace.mirrowes`. It only
 * affects types; the values come from `createSample`.
 */
declare module "../../core/workspace" {
  interface Workspace extends MirrowesData {}
}

/**
 * Ids are built from the names, so each sample story needs a name of its own, and within a story
 * each channel a type of its own.
 */
const createStory = (
  name: string,
  trigger: keyof typeof MIRROWE_TRIGGERS,
  channels: [type: string, name: string, enabled: boolean][],
  version = 2,
): StoredStory => ({
  id: idFrom(`mirrowe ${name}`),
  name,
  version,
  trigger: MIRROWE_TRIGGERS[trigger].shortcut,
  channels: channels.map(([type, channel, enabled]) => ({
    id: idFrom(`mirrowe channel ${name} ${type}`),
    type,
    name: channel,
    enabled,
  })),
});

const createStories = (): StoredStory[] => [
  createStory("Delivery questions", "OnStartChat", [["quintaro", "Live chat", true]]),
  createStory("Opening hours", "OnStartChat", [
    ["quintaro", "Live chat", true],
    ["messenger", "Birch & Bloom", false],
    ["slack", "#shop-floor", false],
  ]),
  createStory("Repotting workshop", "OnIdle", []),
  createStory("Thank-you voucher", "OnGoodRate", [["quintaro", "Live chat", false]], 1),
];

export const state: AreaState<MirrowesData> = {
  createSample: ({ isNew }) => ({
    mirrowes: isNew ? [] : createStories(),
    mirroweKnowledge: isNew ? [] : [{ id: idFrom("mirrowe knowledge shop"), name: "birchandbloom.example" }],
  }),
  // The owner has used bots since before there were AI agents.
  populate(workspace) {
    const owner = workspace.accounts.find(({ roles }) => roles.some(({ role }) => role === AccountRole.Owner));
    // A new business, or one without an owner, gets no role here.
    if (owner && !workspace.options.isNew) setRole(workspace, owner, Product.Mirrowe, AccountRole.Admin);
  },
};
