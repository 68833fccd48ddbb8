// In logic tests, bundled files are numbers, as on the device.
module.exports = 1;
