import { type ComponentType, createElement, lazy } from "react";

/** By then React has passed a failure on to the boundary that reports it. */
const REPORTED_AFTER = 1000;

/**
 * A component whose code loads when it is first shown. A failure is forgotten, so that opening a dialog again loads it
 * again; React's own `lazy` would keep the failure until the page is reloaded.
 */
export function lazyWithRetry<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  const create = () =>
    lazy(async () => {
      try {
        return { default: await load() };
      } catch (error) {
        setTimeout(() => {
          Content = create();
        }, REPORTED_AFTER);
        throw error;
      }
    });
  let Content = create();
  return (props: Props) => createElement(Content, props);
}
