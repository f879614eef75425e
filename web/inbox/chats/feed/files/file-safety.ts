import { fileExtension } from "@/foundation/files/file-name";
import { fileTypeOfExtension } from "@/foundation/files/file-type";
import type { FileEvent } from "@/services/agent-chat/chat.types";
import { FeatureFlag, featureQuery } from "@/services/flags/features.list";
import type { Author } from "../messages/use-authors";

/** `held` files wait for an agent's decision. */
export type FileSafetyStatus = "none" | "held" | "rejected";

/** The agents' decision about a file; all of them share it. */
export function getSafetyConfirmation({ properties }: FileEvent): boolean | undefined {
  const confirmation = properties?.qtro2?.file_safety_confirmation;
  return typeof confirmation === "boolean" ? confirmation : undefined;
}

/** Executable files from customers are held until an agent accepts them. */
export function getFileSafetyStatus(event: FileEvent, author: Pick<Author, "kind">): FileSafetyStatus {
  const confirmation = getSafetyConfirmation(event);
  if (confirmation !== undefined) return confirmation ? "none" : "rejected";
  const type = fileTypeOfExtension(fileExtension(event.name));
  return author.kind === "customer" && type === "executable" ? "held" : "none";
}

/** If the workspace enables it, customers' images are held too. "unknown" lasts until that setting has loaded. */
export function useImageSafetyStatus(event: FileEvent, author: Pick<Author, "kind">): FileSafetyStatus | "unknown" {
  const { data: isDetectionOn, isPending } = featureQuery.useQuery(FeatureFlag.DisturbingContentDetection);
  const confirmation = getSafetyConfirmation(event);
  if (author.kind !== "customer" || confirmation === true) return "none";
  if (isPending) return "unknown";
  if (!isDetectionOn) return "none";
  return confirmation === false ? "rejected" : "held";
}
