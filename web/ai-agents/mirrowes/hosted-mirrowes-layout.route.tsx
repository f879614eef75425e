import { Outlet, useLoaderData } from "react-router";
import type { clientLoader } from "@/routing/frames/layout-client-loader";
import { MirrowesIframe } from "@/team/mirrowe/MirrowesIframe";

export { clientLoader } from "@/routing/frames/layout-client-loader";

/** A new token would reload the frame. It gets later ones by message. */
export const shouldRevalidate = () => false;

export default function HostedMirrowesLayout() {
  const { token } = useLoaderData<typeof clientLoader>();
  return (
    <MirrowesIframe token={token}>
      <Outlet />
    </MirrowesIframe>
  );
}
