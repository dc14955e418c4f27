import '@/commons/device/laterFunctions'
import 'pdfjs-dist/legacy/build/pdf.worker.mjs'
