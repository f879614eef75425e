import { useCallback, useState } from "react";

export type Appearance = "light" | "dark" | "both";

export interface Address {
  /** A subject, or one example of it as "Button.Kinds". */
  show: string;
  theme: Appearance;
  /** The width of the stage in pixels; 0 takes what there is. */
  width: number;
  /** Only the examples, without the gallery around them. */
  bare: boolean;
}

function read(): Address {
  const parameters = new URLSearchParams(location.search);
  const theme = parameters.get("theme");
  return {
    show: parameters.get("show") ?? "",
    theme: theme === "dark" || theme === "both" ? theme : "light",
    width: Number(parameters.get("width")) || 0,
    bare: parameters.has("bare"),
  };
}

/** The gallery's state, kept in the URL so that links restore it. */
export function useGalleryLocation(): [Address, (change: Partial<Address>) => void] {
  const [address, setAddress] = useState(read);
  const change = useCallback((changed: Partial<Address>) => {
    setAddress((before) => {
      const next = { ...before, ...changed };
      const parameters = new URLSearchParams({ show: next.show, theme: next.theme });
      if (next.width) parameters.set("width", String(next.width));
      if (next.bare) parameters.set("bare", "");
      history.replaceState(null, "", `?${parameters}`);
      return next;
    });
  }, []);
  return [address, change];
}
