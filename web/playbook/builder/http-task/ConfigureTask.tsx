import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { lazyWhenOnline } from "@/foundation/react/lazy-when-online";
import type { InteractionCardProps } from "../questions/interaction-cards";

const Card = lazyWhenOnline(async () => (await import("./ConfigureTaskCard")).ConfigureTaskCard);

/** Asks for an HTTP request. The editor of its texts is loaded with the first such question. */
export function ConfigureTask(props: InteractionCardProps) {
  return (
    <ContentBoundary fallback={<SkeletonText width="100%" height="180px" animated />}>
      <Card {...props} />
    </ContentBoundary>
  );
}
