import { useHref, useLinkClickHandler } from "react-router";
import { Button, type ButtonProps } from "./Button";

/** A link to a path of the application that looks like a button. */
export function RouteButton({ to, onClick, ...button }: ButtonProps & { to: string }) {
  const href = useHref(to);
  const follow = useLinkClickHandler<HTMLElement>(to);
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
