import { useEffect, useState } from "react";
import { useSearchParams } from "react-router";
import { useSearchParamsWriter } from "./use-search-params-writer";

/** Whether the WordPress plugin opened the page. The parameter that says so is removed, so that a reload doesn't. */
export function useWordpressPluginSource(): boolean {
  const [params] = useSearchParams();
  const writeParams = useSearchParamsWriter();
  const [isFromPlugin] = useState(params.get("source_type") === "wordpress_plugin");
  useEffect(() => {
    if (isFromPlugin) writeParams({ source_type: null });
  }, [isFromPlugin, writeParams]);
  return isFromPlugin;
}
