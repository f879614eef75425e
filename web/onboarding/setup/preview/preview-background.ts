import { getSetupAsset } from "./setup-asset";

/** The backdrop of every preview. */
export const getPreviewBackground = () => getSetupAsset("preview-background");
