import { useHref, useLinkClickHandler } from "react-router";
import { Button, type ButtonProps } from "./Button";

interface RouteButtonProps extends ButtonProps {
  to: string;
  /** The location state of the navigation. */
  state?: unknown;
}

/** A link to a path of the application that looks like a button. */
export function RouteButton({ to, state, onClick, ...button }: RouteButtonProps) {
  const href = useHref(to);
  const follow = useLinkClickHandler<HTMLElement>(to, { state });
  return (
    <Button
      {...button}
      href={href}
      onClick={(event) => {
        onClick?.(event);
        follow(event);
      }}
    />
  );
}
