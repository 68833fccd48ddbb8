// The page stays empty until the fonts are loaded, so browsers get the much smaller woff2 files.
export { default as black } from '@/assets/fonts/Inter-Black.woff2';
export { default as regular } from '@/assets/fonts/Inter-Regular.woff2';
export { default as semiBold } from '@/assets/fonts/Inter-SemiBold.woff2';
