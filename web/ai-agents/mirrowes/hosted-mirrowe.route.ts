import { useEffect } from "react";
import { useLocation, useParams } from "react-router";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { useIframeContext } from "@/routing/frames/iframe-context";
import { invalidateMirroweKnowledge, invalidateMirroweStories } from "@/services/mirrowe/stories.list";

/** Shows the same path and query in the bot builder's frame. */
export default function HostedMirrowe() {
  const { "*": path = "" } = useParams();
  const { search } = useLocation();
  const { navigateTo } = useIframeContext();

  useEffect(() => navigateTo(path + search), [path, search, navigateTo]);

  // Nothing else reports what was changed in the frame.
  useMountEffect(() => () => {
    void invalidateMirroweKnowledge();
    void invalidateMirroweStories();
  });
  return null;
}
