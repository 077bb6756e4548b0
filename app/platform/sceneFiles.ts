// An installed application has them all.
export {};
