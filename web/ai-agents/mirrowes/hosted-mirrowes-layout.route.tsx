import { Outlet, useLoaderData } from "react-router";
import type { loader } from "@/routing/frames/layout-loader";
import { MirrowesIframe } from "@/team/mirrowe/MirrowesIframe";

export { loader } from "@/routing/frames/layout-loader";

/** A new token would reload the frame. It gets later ones by message. */
export const shouldRevalidate = () => false;

export default function HostedMirrowesLayout() {
  const { token } = useLoaderData<typeof loader>();
  return (
    <MirrowesIframe token={token}>
      <Outlet />
    </MirrowesIframe>
  );
}
