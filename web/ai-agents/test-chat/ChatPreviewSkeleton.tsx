import { SkeletonText } from "@/design-system/skeleton/SkeletonText";

/** Fills the area of the chat preview while it loads. */
export const ChatPreviewSkeleton = () => <SkeletonText animated width="100%" height="100%" />;
