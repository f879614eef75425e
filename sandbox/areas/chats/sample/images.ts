/*
 * Holds the sample images by file name and stores one in a workspace when a scripted line needs
 * it.
 */
import { idFrom } from "../../../core/ids";
import type { Workspace } from "../../../core/workspace";
import { storeInlinePng } from "../../files/files";
import brokenPot from "./images/broken-pot.png?inline";
import dentedParcel from "./images/dented-parcel.png?inline";
import newPlant from "./images/new-plant.png?inline";
import yellowLeaves from "./images/yellow-leaves.png?inline";

const IMAGES = {
  "broken-pot.png": brokenPot,
  "dented-parcel.png": dentedParcel,
  "new-plant.png": newPlant,
  "yellow-leaves.png": yellowLeaves,
};
/**
 * Derived from the keys, so a script that names an unknown image doesn't compile.
 */
export type ImageName = keyof typeof IMAGES;

/** Stores a sample image in the workspace and returns its URL. */
export function storeImage(workspace: Workspace, name: ImageName): string {
  return storeInlinePng(workspace, name, IMAGES[name], idFrom(name));
}
