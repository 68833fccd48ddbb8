export { default as black } from '@/assets/fonts/Inter-Black.ttf';
export { default as regular } from '@/assets/fonts/Inter-Regular.ttf';
export { default as semiBold } from '@/assets/fonts/Inter-SemiBold.ttf';
