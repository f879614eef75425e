/**
 * The text that the console's help command prints. It is a plain string without substitutions, so
 * nothing ties it to the code: whoever adds, renames or removes a command in createDebugConsole
 * has to edit it here too. The URL parameter and the storage key under ACTIVATION are likewise
 * written out, not taken from the constants. Line breaks and column spacing are printed as they
 * stand, so new rows need the same alignment.
 */
export const HELP_TEXT = `__RUXO_DEBUG__ — Production Debug Tool

STORES (the store registry loads when the inspector is enabled)
  stores.list()                    List all store names
  stores.get(name)                 Get state of a specific store
  stores.getAll()                  Get state of all stores
  stores.refresh()                 Reload store registry
  stores.reset()                   Restore registered resettable stores; skip the rest

QUERIES
  queries.list()                   List all queries with summary info
  queries.get(key)                 Get data for a specific query key
  queries.getAll()                 Get all queries with their data
  queries.active()                 List queries with active observers
  queries.find(text)               Find queries matching a substring
  queries.metrics()                Cache entry counts by query key prefix
  queries.client()                 Get the query client itself

ANALYTICS
  analytics.enableRecording()      Record analytics events from now on
  analytics.getRecordedEvents()    Get the recorded events
  analytics.resetRecordedEvents()  Clear the recorded events

DEVTOOLS
  enableDevtools()                 Show the query inspector in this session
  disableDevtools()                Hide the query inspector

RESET
  reset()                          Approximate a fresh page load

ACTIVATION
  Add ?ruxo-debug to any URL to enable debug tools for the current session.
  Or set the session storage key "ruxo.debug.devtools" to "true" by hand.`;
