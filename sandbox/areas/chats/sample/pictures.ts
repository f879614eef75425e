/*
 * Turns a bundled picture from a data URL into bytes and stores them as a file of the workspace.
 */
import { idFrom } from "../../../core/ids";
import type { Workspace } from "../../../core/workspace";
import { storeFile } from "../../files/files";
import brokenPot from "./pictures/broken-pot.png?inline";
import dentedParcel from "./pictures/dented-parcel.png?inline";
import newPlant from "./pictures/new-plant.png?inline";
import yellowLeaves from "./pictures/yellow-leaves.png?inline";

const PICTURES = {
  "broken-pot.png": brokenPot,
  "dented-parcel.png": dentedParcel,
  "new-plant.png": newPlant,
  "yellow-leaves.png": yellowLeaves,
};
export type PictureName = keyof typeof PICTURES;

/** Puts one of the sample pictures among the workspace's files and returns its address. */
export function storePicture(workspace: Workspace, name: PictureName): string {
  // Everything up to the first comma describes the data and isn't part of it; left in, it would be
  // decoded into stray bytes ahead of the image.
  const content = new Uint8Array(Buffer.from(PICTURES[name].replace(/^data:.*?,/, ""), "base64"));
  return storeFile(workspace, { name, type: "image/png", content }, idFrom(name));
}
