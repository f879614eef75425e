import type { IconComponent } from "@/icons/icon-component";
import { HubspotMono } from "@/icons/lib/HubspotMono";
import { renderIcon } from "@/icons/render-icon";

/** The white mark on the maker's own colour. */
export const HubspotLogo: IconComponent = (props) =>
  renderIcon(
    props,
    <>
      <circle cx="12.5" cy="12.5" r="12.5" fill="#FF7A59" />
      <HubspotMono x={5} y={5} width={15} height={15} color="#fff" />
    </>,
    { viewBox: "0 0 25 25" },
  );
