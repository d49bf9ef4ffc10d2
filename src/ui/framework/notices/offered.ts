/** Where phones offer something beside the keys, from the left edge; gains stand above it when it reaches to them. */
export const offered = { from: Infinity };
