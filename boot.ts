// Phones hand incoming links to the router themselves; see boot.web.ts.
export {}
